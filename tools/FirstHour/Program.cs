/*
 * Starts at the title, lets the steps of FirstHour play the game, and meanwhile counts frames and
 * photographs each entry of Moments.All. Play prints how far the counters that Watch keeps have
 * moved during one stretch. Watch waits for one moment at a time, so the stretches must follow the
 * order of that list. The page is written last, and not at all if a moment was missed.
 */
using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

// dotnet run -c Release --project tools/FirstHour: plays the first hour as a beginner who reads everything, writes its picture book
// (docs/first-hour.md) and says how long each stretch takes.
const int FramesASecond = 60;

using var game = TestGame.Title();
GameLoop.Rehearse(seed: 1);
Window.DrawUnseen();
using var window = new Window("first hour", (1280, 720));
string folder = Path.Combine(Files.Content, "../docs/first-hour");
Directory.CreateDirectory(folder);

// wait is -1 while the next moment is awaited, and otherwise the frames left until its picture;
// taken is also the index of that moment.
int frames = 0, fought = 0, taken = 0, wait = -1;
Host.Post(Watch);
Player.ReadingTime = FramesASecond;
Host.Frames(2 * FramesASecond);
Play("opening and home", FirstHour.WakeUp);
Play("the town", FirstHour.SeeTheTown);
Play("the blue device", FirstHour.FindTheDevice);
Play("first fights", () => FirstHour.LearnToFight());
Play("volcano and tank", FirstHour.FindTheTank);
Play("pendant and dog", FirstHour.MakeAFriend);
Play("the first boss", FirstHour.BeatTheBoss);
Play("the pass", FirstHour.PassTheGate);
if (taken < Moments.All.Length) throw new InvalidOperationException($"Never seen: {Moments.All[taken].Caption}");

var pages = Moments.All.Select((moment, i) => $"{moment.Caption}\n\n![{moment.Caption}](first-hour/{i + 1:00}.png)\n");
File.WriteAllText(folder + ".md", $"# The first hour\n\nPlayed by `tools/FirstHour`.\n\n{string.Join('\n', pages)}");

// Sees every frame: each call asks for the next one.
void Watch()
{
    // Posted first, so that the early returns below do not end the watch.
    Host.Post(Watch);
    frames++;
    if (BattleManager.GetInstance() != null) fought++;
    if (taken == Moments.All.Length) return;
    if (wait < 0 && Moments.All[taken].Comes()) wait = Moments.All[taken].Later;
    // With Later 2 the picture comes two frames after the moment: wait goes 2, 1, 0, and the last
    // step leaves -1, ready for the next one.
    if (wait < 0 || wait-- > 0) return;
    taken++;
    window.SavePictures(Path.Combine(folder, $"{taken:00}.png"), [window.TakePicture()]);
}

void Play(string stretch, Action play)
{
    var (framesBefore, foughtBefore, battlesBefore) = (frames, fought, Player.Battles);
    play();
    Console.WriteLine($"{stretch}: {Minutes(frames - framesBefore)} minutes, {Minutes(fought - foughtBefore)} of them in {Player.Battles - battlesBefore} battles");
}

static string Minutes(int frames) => $"{frames / 60.0 / FramesASecond:0.0}";
