/*
 * Checks reading and writing on a real disk, with a ContentFolder for each test. Files.Replace
 * must leave either the old or the new text, Files.ReadContent must answer null for what is not a
 * shipped file, and Settings must survive a restart, played by Forget, as well as a broken file.
 */
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public sealed class FilesTests
{
    [Fact]
    public void Replacing_a_file_never_leaves_it_half_written()
    {
        using var content = new ContentFolder();
        var path = Path.Combine(Files.Data, "slot", "1.save");
        Files.Replace(path, "one"u8);
        Files.Replace(path, "two"u8, keepBackup: true);
        Assert.Equal(("two", "one"), (File.ReadAllText(path), File.ReadAllText(path + ".bak")));

        // The new text cannot even be begun: the old file stays as it is, and the caller hears of it.
        Directory.CreateDirectory(path + ".tmp");
        // A folder with the name of the temporary file is in the way, so writing fails before the
        // old file or its backup is touched.
        Assert.ThrowsAny<Exception>(() => Files.Replace(path, "three"u8, keepBackup: true));
        Assert.Equal(("two", "one"), (File.ReadAllText(path), File.ReadAllText(path + ".bak")));
        Directory.Delete(path + ".tmp");
        // The save and its backup: no temporary file is left.
        Assert.Equal(2, Directory.GetFileSystemEntries(Path.GetDirectoryName(path)!).Length);
    }

    [Fact]
    public void Shipped_files_have_exact_names_and_stay_in_their_folder()
    {
        using var content = new ContentFolder(("Xml/names.xml", "1"), ("Xml/names.人.xml", "2"), ("Xml/names2.xml", "3"));
        // The file really exists, so null for its two paths below comes from the folder limit and
        // not from a missing file.
        Files.Replace(Path.Combine(Files.Data, "secret.txt"), "x"u8);
        Assert.Equal([(byte)'1'], Files.ReadContent("Xml/names.xml")!);
        // A part has one more piece between the name and the ending. "names2.xml" merely begins
        // alike and is not one.
        Assert.Equal(["Xml/names.xml", "Xml/names.人.xml"], Files.ContentParts("Xml/names.xml"));
        foreach (var path in new[] { "xml/names.xml", "Xml/none.xml", "../data/secret.txt", Path.Combine(Files.Data, "secret.txt"), "Xml", "" })
            Assert.Null(Files.ReadContent(path));
    }

    [Fact]
    public void Settings_outlive_the_program_and_a_damaged_file()
    {
        using var game = TestGame.Bare(errorsExpected: true);
        using var content = new ContentFolder();
        Settings.SetInt("volume", 3);
        Settings.SetText("语言", "中文");
        Settings.SetInt("gone", 1);
        Settings.Delete("gone");
        Assert.True(Settings.Write());
        Settings.Forget();
        // A value of the other kind counts as missing, so the default is given: 7 for a text read
        // as a number, "x" for the reverse.
        Assert.Equal((3, "中文", 7, "x", false), (Settings.GetInt("volume"), Settings.GetText("语言"), Settings.GetInt("语言", 7), Settings.GetText("volume", "x"), Settings.Has("gone")));

        var file = Path.Combine(Files.Data, "settings.json");
        // The text breaks off, so even the 5 that can be read is not used, and the default 1 comes
        // back.
        File.WriteAllText(file, """{ "volume": 5, """);
        Settings.Forget();
        Assert.Equal(1, Settings.GetInt("volume", 1));
        Settings.SetInt("volume", 2);
        Assert.True(Settings.Write());
        // Writing new settings keeps the damaged text in a file beside them.
        Assert.Contains("5", File.ReadAllText(file + ".damaged"));
        Settings.Forget();
        Assert.Equal(2, Settings.GetInt("volume"));

        // A paid draw is not sent when its receipt cannot be kept.
        Files.Data = Path.Combine(file, "no folder");
        Settings.SetInt("volume", 4);
        Assert.False(Settings.Write());
    }
}
