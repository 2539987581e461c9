namespace Vantor.Testing;

/// <summary>Somebody for stories: on foot, without a quest, and too strong for whoever comes between.</summary>
public static class StrongParty
{
    public static void Begin()
    {
        PreviewSave.Begin();
        var save = SaveManager.GetSavePlayer()!;
        save.tasks.Clear();
        save.items.Clear();
        foreach (var member in save.actors) member.tankId = "";
        (save.penwuId, save.penwuNum) = ("penwu_bidi", 100_000);
    }

    public static void BeginAt(string map, float x, float y)
    {
        Begin();
        var save = SaveManager.GetSavePlayer()!;
        (save.locId, save.locX, save.locY) = (map, x, y);
    }
}
