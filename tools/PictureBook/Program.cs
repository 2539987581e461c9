using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;
using VantorNet;

// dotnet run -c Release --project tools/PictureBook: plays the first hour as a beginner who reads everything, writes its picture book
// (docs/first-hour.md) and says how long each stretch takes. With "-- online" he logs in once he is awake, and the book stays as it is.
// "-- journey" does the same for the far half of the world (docs/journey.md), "-- stories" for what happens between the two (docs/stories.md), "-- end" for the last bounty and what follows (docs/ending.md), "-- event" for the world event (docs/event.md), "-- devour" films the devouring of equipment,
// "-- sale" a sale between two players, "-- boss" each attack of the world boss. "-- whole" plays the whole game with one save and says how each stage went; "-- whole 9" goes on from stage 9, "-- whole 0 2" is another hunter with other luck.
switch (args)
{
    case ["devour"]: Devour.Film(); break;
    case ["boss"]: BossAttacks.Film(); break;
    case ["event"]: PlayTheEvent(); break;
    case ["sale"]: Sale.Film(); break;
    case ["journey"]: PlayTheJourney(); break;
    case ["stories"]: Stories.Play(); break;
    case ["end"]: PlayTheEnd(); break;
    case ["whole", .. var from]: Whole.Play(from.Length > 0 ? int.Parse(from[0]) : 0, seed: from.Length > 1 ? int.Parse(from[1]) : 1); break;
    default: PlayTheFirstHour(isOnline: args is ["online"]); break;
}

static void PlayTheFirstHour(bool isOnline)
{
    using var game = TestGame.Title();
    GameLoop.Rehearse(seed: 1);
    using var book = new Book("first-hour", isOnline ? [] : FirstHourMoments.All);
    Host.Frames(120);
    book.Play("opening and home", FirstHour.WakeUp);
    using var server = isOnline ? new TestServer() : null;
    server?.LogIn("beginner");
    if (isOnline) TestServer.Fetch();
    book.Play("the town", FirstHour.SeeTheTown);
    book.Play("the blue device", FirstHour.FindTheDevice);
    book.Play("first fights", () => FirstHour.LearnToFight());
    book.Play("without sleep", FirstHour.Fall);
    book.Play("volcano and tank", FirstHour.FindTheTank);
    book.Play("pendant and dog", FirstHour.MakeAFriend);
    book.Play("the first boss", FirstHour.BeatTheBoss);
    book.Play("the pass", FirstHour.PassTheGate);
    if (!isOnline)
    {
        book.Write("The first hour");
        return;
    }
    var save = SaveManager.GetSavePlayer()!;
    Console.WriteLine($"{save.gold}G, {save.items.Concat(save.warehouseList).Count(item => item?.dropToken is { Length: > 0 })} pieces from battles, upload error: {CloudSaveManager.LastUploadError ?? "none"}");
}

static void PlayTheJourney()
{
    using var game = TestGame.World(() =>
    {
        StrongParty.BeginAt("大地图", 102.5f, 122.5f);
        Journey.Strengthen();
    });
    GameLoop.Rehearse(seed: 1);
    using var book = new Book("journey", JourneyMoments.All);
    Player.Fighter = new Fighter(new Random(1));
    book.Play("the mountains", Journey.LeaveTheMountains);
    book.Play("the snow", Journey.CrossTheSnow);
    book.Play("the tower", () => Journey.BringDownTheTower((_, _) => { }));
    book.Play("the dancer", Journey.FreeTheDancer);
    book.Play("the village without songs", Journey.WakeTheVillage);
    using var server = new TestServer();
    server.LogIn("traveller");
    TestServer.Fetch();
    book.Play("the river", () => Journey.CrossTheRiver(_ => { }));
    book.Play("the sewer", () => Journey.DrainTheSewer(_ => { }));
    book.Play("the last bounties", () => Journey.HuntBeyondTheTown(_ => { }));
    book.Write("The far half of the world");
}

static void PlayTheEnd()
{
    using var game = TestGame.World(Ending.Begin);
    GameLoop.Rehearse(seed: 1);
    using var book = new Book("ending", EndMoments.All);
    (Journey.IsFair, Player.Fighter) = (true, new CarefulFighter());
    book.Play("the last bounty", Ending.BeatTheLast);
    book.Play("the hunters' hall", Ending.CollectEverything);
    book.Play("the clerk", Ending.SignUpForMore);
    Player.Reopen();
    book.WatchAgain();
    book.Play("home", () => { Player.GoOn(); Host.Frames(60); });
    book.Write("The end, and the next beginning");
}

static void PlayTheEvent()
{
    using var game = TestGame.World(() => StrongParty.BeginAt("砂原酒吧", 0.5f, -1.5f));
    GameLoop.Rehearse(seed: 1);
    using var server = new TestServer();
    // Gifts come by mail, which is downloaded code.
    server.FetchScripts();
    EventJourney.Enter(server);
    using var book = new Book("event", EventMoments.All);
    book.Play("the rumour", EventJourney.FollowTheRumour);
    book.Play("the treasure", EventJourney.DigForTheTreasure);
    book.Play("the hunt for his shadows", () =>
    {
        EventJourney.HuntShadows();
        EventJourney.PickUpResidue();
    });
    int fights = 0;
    book.Play("the fights against him", () => fights = EventJourney.BeatTheBoss());
    Console.WriteLine($"He fell in fight {fights}.");
    book.Play("the farewell", EventJourney.SayFarewell);
    book.Write("The world event", "[His four attacks, frame by frame](boss-attacks.md)");
}
