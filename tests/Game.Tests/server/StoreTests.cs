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
            Assert.Throws<Refusal>(() => store.Do(() =>
            {
                store.Put(1, new Thing { count = 2 });
                store.WhenSafe(() => done.Add("failed"));
                throw new Refusal("no");
            }));
            Assert.Empty(done);
            store.Commit();
            store.Commit();
            Assert.Equal(["kept"], done);
            Assert.Equal(1, store.Get<Thing>(1)!.count);
        }
        folder.Delete(recursive: true);
    }
}
