/*
 * Checks that the static state of an assembly can be recorded and put back, so that one test does
 * not leak into the next, and that a test game reports errors left in the log. State holds static
 * fields of many kinds, Look flattens them into one string, and the first test changes them, calls
 * PutBack and compares the strings.
 */
using Vantor.Testing;

namespace Vantor.Engine.Tests;

public class StaticsTests
{
    sealed class Record { public int number = 1; public Record? next; public List<string> names = ["first"]; }
    struct Pair { public int Number; public List<int> List; }

    static class State
    {
        public static int plain = 3;
        public static string? text;
        public static Record record = new() { next = new() };
        /// <summary>
        /// A readonly field cannot be given a new object in ordinary code, but its content can
        /// change, so the content has to be restored too.
        /// </summary>
        public static readonly Dictionary<string, Record> table = new() { ["a"] = new() };
        public static readonly List<int> grows = [];
        public static readonly HashSet<string> set = ["x", "y"];
        public static readonly Queue<int> queue = new([1, 2]);
        public static readonly int[][] grid = [[1, 2], [3]];
        public static Pair pair = new() { Number = 1, List = [1] };
        public static readonly Random random = new(3);
        public static event Action? Happened;
        public static int Listeners => Happened?.GetInvocationList().Length ?? 0;
        public static void Listen() => Happened += () => { };
    }

    /// <summary>
    /// The random generator is missing here because reading it would change it; the test compares
    /// its next number instead.
    /// </summary>
    static string Look() => string.Join(" ",
        State.plain, State.text, State.record.number, State.record.next!.number, string.Join(",", State.record.next.names),
        string.Join(",", State.table.Select(row => row.Key + row.Value.number)), string.Join(",", State.grows), string.Join(",", State.set),
        string.Join(",", State.queue), State.grid[0][1], State.pair.Number, State.pair.List.Count, State.Listeners);

    [Fact]
    public void Everything_that_hangs_on_static_fields_goes_back()
    {
        var statics = Statics.Take(typeof(StaticsTests).Assembly);
        string before = Look();
        // Drawn after the snapshot, so the generator must give this same number again after each
        // PutBack.
        int drawn = State.random.Next();
        // The second round shows that one snapshot serves more than once, and also replaces the
        // whole record, not just its content.
        for (int round = 0; round < 2; round++)
        {
            State.plain = 9;
            State.text = "x";
            State.record.next!.names.Add("second");
            State.record.next.number = 5;
            if (round == 1) State.record = new Record { next = new() };
            State.table["a"].number = 4;
            State.table["b"] = new();
            for (int i = 0; i < 100; i++) { State.grows.Add(i); State.set.Add("z" + i); State.queue.Enqueue(i); }
            State.set.Remove("x");
            State.queue.Dequeue();
            State.grid[0][1] = 8;
            State.pair.Number = 7;
            State.pair.List.Add(1);
            State.Listen();
            Assert.NotEqual(before, Look());
            statics.PutBack();
            Assert.Equal(before, Look());
            Assert.Equal(drawn, State.random.Next());
        }
    }

    [Fact]
    public void A_test_that_leaves_an_error_in_the_log_fails()
    {
        // Disposed by hand and not with using, because the exception from Dispose is the result
        // under test.
        var game = TestGame.Bare();
        Log.Error("broken");
        Assert.Contains("broken", Assert.ThrowsAny<Exception>(game.Dispose).Message);
        using (TestGame.Bare(errorsExpected: true)) Log.Error("broken");
        // The new game starts with a count of zero, although the one before it logged an error.
        using (TestGame.Bare()) Assert.Equal(0, Log.ErrorCount);
    }
}
