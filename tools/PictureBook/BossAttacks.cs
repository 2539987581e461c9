/*
 * Films one strip for the shields and one for each entry of All, then writes the page that shows
 * them. Film hands Shoot a function that yields pictures; Shoot opens a fresh battle, waits for
 * its first round and runs that function on the boss. ShowShields and Show set round, shield and
 * element through Restore instead of playing up to them. A strip's name is both its file name and
 * its link on the page, so the two must stay the same.
 */
using Vantor;
using Vantor.Engine;
using Vantor.Engine.Desktop;
using Vantor.Testing;

/// <summary>Each attack of the world boss as a strip: docs/boss-attacks.md.</summary>
static class BossAttacks
{
    const int Pictures = 4;
    /// <summary>The gun is nearly up.</summary>
    const float Aiming = 20;

    /// <param name="Every">Frames between two pictures.</param>
    sealed record Attack(string Name, string Caption, int Action, int Round, int Every);

    /// <summary>
    /// Round chooses the form of GroupAttack: 1 is odd and gives single shots, 2 is even and gives
    /// the beam. Every sets how much time a strip covers: with 11, the four pictures come 11, 22,
    /// 33 and 44 frames after the gun is up.
    /// </summary>
    static readonly Attack[] All =
    [
        new("strong", "He aims at one, and it hurts three times as much.", WorldBossMechanics.StrongShot, 1, 11),
        new("shotgun", "In odd rounds he shoots at one after the other.", WorldBossMechanics.GroupAttack, 1, 20),
        new("beam", "In even rounds a beam reaches all at once.", WorldBossMechanics.GroupAttack, 2, 11),
        new("freeze", "Whoever is frozen acts no more in this round.", WorldBossMechanics.Freezing, 1, 16),
    ];

    const string Shields = "Each round his shield asks for another element. Its sign is on the shield, and beside the menu.";

    static string Folder => Path.Combine(Files.Content, "../docs");

    public static void Film()
    {
        Window.DrawUnseen();
        Directory.CreateDirectory(Path.Combine(Folder, "boss-attacks"));
        Shoot("shields", ShowShields);
        foreach (var attack in All) Shoot(attack.Name, (window, boss) => Show(attack, window, boss));
        (string Name, string Caption)[] pages = [("shields", Shields), .. All.Select(attack => (attack.Name, attack.Caption))];
        File.WriteAllText(Path.Combine(Folder, "boss-attacks.md"),
            $"# What the world boss does\n\nFilmed by `tools/PictureBook -- boss`.\n\n{string.Join('\n', pages.Select(page => $"{page.Caption}\n\n![{page.Caption}](boss-attacks/{page.Name}.png)\n"))}");
    }

    /// <summary>In a fight of its own.</summary>
    static void Shoot(string name, Func<Window, Battler, IEnumerable<byte[]>> show)
    {
        using var game = TestGame.World();
        using var window = new Window("boss", (960, 540));
        Dice.Seed(2);
        Preview.OpenBattle("boss");
        TestGame.Until(() => WorldBossBattle.Mechanics?.Round == 1, frames: 2000);
        Host.Frames(60);
        // The spread runs the iterator to its end here, so the fight moves on between the pictures
        // while game and window are still open.
        window.SavePictures(Path.Combine(Folder, "boss-attacks", name + ".png"), [.. show(window, BattleManager.instance.battlers.Find(WorldBossBattle.IsFixed)!)]);
    }

    static IEnumerable<byte[]> ShowShields(Window window, Battler boss)
    {
        for (var element = AttackProperty.Fire; element <= AttackProperty.Laser; element++)
        {
            WorldBossBattle.Mechanics!.Restore((int)element + 1, shield: 1, element);
            Host.Frames(60);
            yield return window.TakePicture();
        }
    }

    static IEnumerable<byte[]> Show(Attack attack, Window window, Battler boss)
    {
        var powers = WorldBossBattle.Mechanics!;
        // Only the round changes; shield and element are put back as they are.
        powers.Restore(attack.Round, powers.Shield, powers.Property);
        BattleMenuPanel.instance!.Entity.Hide();
        // He always tells of his shield first.
        Act(WorldBossMechanics.Report, () => Act(attack.Action, () => { }));
        // The pictures are timed from the raised gun and not from the command, because the report
        // before the attack takes time of its own.
        TestGame.Until(() => boss.Get<WorldBossAppearance>()!.Raised > Aiming, frames: 600);
        for (int i = 0; i < Pictures; i++)
        {
            Host.Frames(attack.Every);
            yield return window.TakePicture();
        }

        void Act(int number, Action next)
        {
            // Each action gets a component of its own; the attack is handed to the report as its
            // next, to follow when that is over.
            var action = boss.Entity.Add<WorldBossBossAction>();
            action.action = number;
            action.Excute(new BattleCommand(boss), next);
        }
    }
}
