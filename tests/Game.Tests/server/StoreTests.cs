/*
 * Checks the server's store on real files in temporary folders: callbacks that wait for a commit,
 * steps that are undone as a whole, numbers that rise from one server to the next, and a damaged
 * file that gives way to a new one. A step is work handed to Do, and only Commit runs what
 * WhenSafe was given. The store is disposed of before its file is read raw or its folder deleted.
 */
using Vantor.Testing;
using Vantor.Server;

namespace Vantor.Tests.server;

public sealed class StoreTests
{
    sealed class Thing { public int count; }

    /// <summary>A server that ends before the write still has the files of what it then knows nothing of.</summary>
    [Fact]
    public void What_cannot_be_taken_back_waits_until_the_rest_is_on_the_disk()
    {
        var folder = Directory.CreateTempSubdirectory("rustland-store-");
        using (var store = new Store(Path.Combine(folder.FullName, "server.db")))
        {
            var done = new List<string>();
            store.Do(() =>
            {
                store.Put(1, new Thing { count = 1 });
                store.WhenSafe(() => done.Add("kept"));
            });
            // The refusal undoes the whole step: the 2 is not kept, and the callback registered
            // beside it is dropped instead of running at the next commit.
            Assert.Throws<Refusal>(() => store.Do(() =>
            {
                store.Put(1, new Thing { count = 2 });
                store.WhenSafe(() => done.Add("failed"));
                throw new Refusal("no");
            }));
            Assert.Empty(done);
            store.Commit();
            // A second commit shows that a callback runs once and is then forgotten.
            store.Commit();
            Assert.Equal(["kept"], done);
            Assert.Equal(1, store.Get<Thing>(1)!.count);
        }
        folder.Delete(recursive: true);
    }

    /// <summary>The saves of all players still name the old ones, and take what has a lower number for old news.</summary>
    [Fact]
    public void A_server_that_begins_anew_goes_on_with_its_numbers()
    {
        using var game = TestGame.Bare();
        long before = 0;
        for (int server = 0; server < 2; server++)
        {
            var folder = Directory.CreateTempSubdirectory("rustland-store-");
            using (var store = new Store(Path.Combine(folder.FullName, "server.db")))
                for (int i = 0; i < 3; i++)
                {
                    long next = store.Next("thing");
                    // The number is a long but has to fit into an int as well.
                    Assert.InRange(next, before + 1, int.MaxValue);
                    before = next;
                }
            folder.Delete(recursive: true);
            // The next server gets an empty folder, so nothing on the disk tells it the last
            // number. Only the clock has moved on.
            GameTime.Advance(60);
        }
    }

    /// <summary>Else nobody gets into the game any more.</summary>
    [Theory, InlineData(0), InlineData(20_000)]
    public void A_damaged_file_is_put_aside_for_a_new_one(int from)
    {
        var folder = Directory.CreateTempSubdirectory("rustland-store-");
        string file = Path.Combine(folder.FullName, "server.db");
        using (var store = new Store(file))
        {
            for (int i = 0; i < 1000; i++) store.Put(i, new Thing { count = i });
            store.Commit();
        }
        byte[] bytes = File.ReadAllBytes(file);
        // Offset 0 destroys the start of the file, 20,000 leaves the start intact and destroys a
        // later stretch. The thousand things make the file long enough: below 30,000 bytes the
        // span would throw.
        bytes.AsSpan(from, 10_000).Fill(7);
        File.WriteAllBytes(file, bytes);
        using (var store = new Store(file))
        {
            store.Put(1, new Thing { count = 1 });
            store.Commit();
            // Number 500 was in the old file, so null proves that the new one began empty.
            Assert.Null(store.Get<Thing>(500));
        }
        Assert.Equal(bytes, File.ReadAllBytes(Assert.Single(folder.GetFiles("server.db.damaged-*")).FullName));
        folder.Delete(recursive: true);
    }
}
