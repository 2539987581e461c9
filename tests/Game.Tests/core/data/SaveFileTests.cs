/*
 * Checks that SaveFile turns a SavePlayer into bytes and back without loss, reads files whose
 * fields have other names, and refuses damaged ones. Full builds a save with distinctive values,
 * Fill supplies the plain fields by reflection, and Rename and Sign alter the bytes while keeping
 * the checksum right. Without signing again, an altered file would be refused for its checksum
 * before its content was tried.
 */
using System.Text;
using System.Text.Json;

namespace Vantor.Tests.core;

public class SaveFileTests
{
    /// <summary>
    /// The records keep their data in fields, which the serializer ignores by default; without this
    /// option the comparison would miss them.
    /// </summary>
    static readonly JsonSerializerOptions AllFields = new() { IncludeFields = true };

    /// <summary>Every plain field of every record holds a value of its own.</summary>
    static SavePlayer Full()
    {
        ItemInstance Item(string id) => Fill(new ItemInstance { id = id, devourSteps = [[1, -2], [], [int.MaxValue]] });
        var hero = Fill(new ActorStat { id = "main1", skills = [Fill(new SkillInstance())] });
        hero.equiped[3] = Item("hat");
        var tank = Fill(new TankStat { items = [Item("shell")], ammos = [Item("ammo")] });
        (tank.holes[4], tank.holeTypes[1]) = (Item("gun"), TankWeaponType.Special);
        // The same hero stands in actors and in initActorStatDic, so that a shared reference is
        // written too.
        return Fill(new SavePlayer
        {
            actors = [hero], initActorStatDic = new() { ["main1"] = hero, ["nurse"] = new() }, tanks = [tank], items = [Item("a"), Item("b")],
            nameDic = new() { ["main1"] = "雷🐕" }, eventDic = new() { ["$flag"] = -1, [""] = 7 }, warehouseList = [Item("c")],
            tasks = [new() { id = "MQ001", eventSessionId = long.MinValue, taskList = [new() { id = "0001", isFinished = true }], taskStat = TaskStat.Failed }],
            wantedRecords = [new("wanted", 12)], killedLegendEnmeyNumByStar = [3, 0, 1],
        });
    }
    /// <summary>
    /// The counter grows with each field, whatever its type, so neighbours differ: an int at 3
    /// becomes 3, at 4 it becomes -400000, and a float at 5 becomes 5.1. A string that already has
    /// a text is kept, which lets the callers choose ids. Lists and nested records are left to the
    /// caller.
    /// </summary>
    static T Fill<T>(T record) where T : class
    {
        int value = 2;
        foreach (var field in SaveFile.FieldsOf(typeof(T))!)
        {
            value++;
            if (field.FieldType == typeof(int)) field.SetValue(record, value * (value % 2 == 0 ? -100_000 : 1));
            else if (field.FieldType == typeof(float)) field.SetValue(record, value + 0.1f);
            else if (field.FieldType == typeof(bool)) field.SetValue(record, true);
            else if (field.FieldType == typeof(string) && field.GetValue(record) is null or "") field.SetValue(record, field.Name);
        }
        return record;
    }

    /// <summary>As another version of the game would have written it: a field bears another name of the same length.</summary>
    static byte[] Rename(byte[] file, string field, string other)
    {
        // A name is stored as a length byte followed by its text. Searching for both avoids a hit
        // inside a longer name, and an equal length keeps the length byte and the rest of the file
        // valid.
        int at = file.AsSpan().IndexOf([(byte)field.Length, .. Encoding.UTF8.GetBytes(field)]);
        Encoding.UTF8.GetBytes(other, file.AsSpan(at + 1));
        return Sign(file);
    }
    static byte[] Sign(byte[] file)
    {
        // The checksum stands at offset 8 and covers offset 12 to the end; the first 8 bytes lie
        // outside it.
        BitConverter.TryWriteBytes(file.AsSpan(8), SaveFile.Checksum(file.AsSpan(12)));
        return file;
    }

    [Fact]
    public void Everything_comes_back()
    {
        var save = Full();
        var back = SaveFile.FromBytes(SaveFile.ToBytes(save));
        back.tanks[0].hidespList = save.tanks[0].hidespList;                    // the only thing that is never saved
        Assert.Equal(JsonSerializer.Serialize(save, AllFields), JsonSerializer.Serialize(back, AllFields));
        // Pins the number of saved fields, so that adding or removing one is noticed here.
        Assert.Equal(54, SaveFile.FieldsOf(typeof(SavePlayer))!.Length);
        Assert.Same(back.actors[0], back.initActorStatDic["main1"]);
        Assert.NotSame(back.items[0], back.items[1]);
    }

    [Fact]
    public void Files_of_other_versions_can_be_read()
    {
        var bytes = Rename(Rename(SaveFile.ToBytes(Full()), "gameVolume", "gameCinema"), "actors", "heroes");
        var save = SaveFile.FromBytes(bytes);
        Assert.Equal((0, null), (save.gameVolume, save.actors));                // zero and none, not what a new game begins with
        // The hero stands in the field that nobody knows, and is found there.
        Assert.Equal("hat", save.initActorStatDic["main1"].equiped[3]!.id);
        Assert.Equal(["a", "b"], save.items.Select(item => item.id));
    }

    [Fact]
    public void Whatever_the_bytes_are_they_are_read_or_refused()
    {
        var whole = SaveFile.ToBytes(Full());
        // In turn: nothing at all, one byte short, cut off early, one byte too many, the last byte
        // inverted, and a foreign text.
        byte[][] damaged = [[], [.. whole[..^1]], [.. whole[..100]], [.. whole, 0], [.. whole[..^1], (byte)~whole[^1]], "<save/>"u8.ToArray()];
        foreach (var bytes in damaged) Assert.Throws<InvalidDataException>(() => SaveFile.FromBytes(bytes));

        // Even with a right checksum, as somebody might make on purpose.
        int refused = 0;
        // The fixed seed gives the same run each time. Each round overwrites one to three bytes
        // after the checksum, and an exception other than InvalidDataException fails the test.
        var dice = new Random(1);
        for (int i = 0; i < 3000; i++)
        {
            var forged = (byte[])whole.Clone();
            for (int change = 0; change <= i % 3; change++) forged[dice.Next(12, forged.Length)] = (byte)dice.Next(256);
            try { SaveFile.FromBytes(Sign(forged)); }
            catch (InvalidDataException) { refused++; }
        }
        // Both bounds matter: some forgeries must be refused and some must be read, otherwise one
        // of the two paths went untested.
        Assert.InRange(refused, 300, 2990);
    }
}
