namespace Vantor;

/// <summary>Lists of the interface: their rows, cursors and texts.</summary>
public static partial class TransformUtil
{
    /// <summary>Leaves only the hidden first row, which serves as the template.</summary>
    [NotBuilt] public static Entity? Clear(Entity contentTrans) => contentTrans.Child(0);
    [NotBuilt] public static Entity? CreateCursorObj(Entity parentTrans) => null;
    /// <summary>Left of the row, in its parent's units.</summary>
    public static Vector3 GetUICursorPos(Rect row) => row.Entity.LocalPosition with { X = -row.Width / 2 - 50 };
    public static float GetTextWidth(Text text) => text.PreferredWidth;
    public static int GetTextLineCount(Text text) => text.LineCount;
    /// <summary>From the design height to the window's.</summary>
    public static Vector3 GetFixScale() => new(GameWindow.Size.Height / 1120f);
    [NotBuilt] public static void SetActive(List<Entity>? list, bool v) { }
    /// <summary>A row of the battle command menu.</summary>
    [NotBuilt] public static void RenderBattleCommand(BattleCommand battleCommand, Image image, Text text1, Text text2) { }
}
