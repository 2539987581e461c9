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

    static readonly Attack[] All =
    [
        new("strong", "He aims at one, and it hurts three times as much.", WorldBossMechanics.StrongShot, 1, 11),
        new("shotgun", "In odd rounds he shoots at one after the other.", WorldBossMechanics.GroupAttack, 1, 20),
        new("beam", "In even rounds a beam reaches all at once.", WorldBossMechanics.GroupAttack, 2, 11),
        new("freeze", "Whoever is frozen acts no more in this round.", WorldBossMechanics.Freezing, 1, 16),
    ];

    public static void Film()
    {
        Window.DrawUnseen();
        string folder = "";
        foreach (var attack in All)
        {
            using var game = TestGame.World();
            folder = Path.Combine(Files.Content, "../docs");
            Directory.CreateDirectory(Path.Combine(folder, "boss-attacks"));
            using var window = new Window("boss", (960, 540));
            Dice.Seed(2);
            Preview.OpenBattle("boss");
            TestGame.Until(() => WorldBossBattle.Mechanics?.Round == 1, frames: 2000);
            Host.Frames(60);
            var (battle, powers) = (BattleManager.instance, WorldBossBattle.Mechanics!);
            powers.Restore(attack.Round, powers.Shield, powers.Property);
            var boss = battle.battlers.Find(WorldBossBattle.IsFixed)!;
            BattleMenuPanel.instance!.Entity.Hide();
            // He always tells of his shield first.
            Act(WorldBossMechanics.Report, () => Act(attack.Action, () => { }));
            TestGame.Until(() => boss.Get<WorldBossAppearance>()!.Raised > Aiming, frames: 600);
            List<byte[]> strip = [];
            while (strip.Count < Pictures)
            {
                Host.Frames(attack.Every);
                strip.Add(window.TakePicture());
            }
            window.SavePictures(Path.Combine(folder, "boss-attacks", attack.Name + ".png"), strip);

            void Act(int number, Action next)
            {
                var action = boss.Entity.Add<WorldBossBossAction>();
                action.action = number;
                action.Excute(new BattleCommand(boss), next);
            }
        }
        File.WriteAllText(Path.Combine(folder, "boss-attacks.md"),
            $"# What the world boss does\n\nFilmed by `tools/PictureBook -- boss`.\n\n{string.Join('\n', All.Select(attack => $"{attack.Caption}\n\n![{attack.Caption}](boss-attacks/{attack.Name}.png)\n"))}");
    }
}
