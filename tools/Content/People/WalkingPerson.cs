/*
 * Composes one small pixel figure of a person for a look, view and step, finished once in the
 * constructor. Legs, garment, arms and head are laid over each other on one shared canvas, so the
 * order of the calls decides what covers what. Outline, build and the thing in the hand follow in
 * that order. Fallen takes such a standing figure and lays it on a stretcher.
 */
namespace Vantor.ContentTool;

/// <summary>A person on the map, seen from one side.</summary>
public sealed class WalkingPerson
{
    const int Width = 16, Height = 24, NeckRow = 13, LegRow = 19;

    readonly Look _look;
    readonly Slots _slots;
    readonly Picture _figure = new(Width, Height);

    /// <param name="step">0 standing, 1 and 2 the steps.</param>
    public WalkingPerson(Look look, View view, int step, bool isAsleep = false)
    {
        (_look, _slots) = (look, look.Slots());
        bool isSide = view == View.Left;
        int low = step == 0 ? 0 : 1;

        // From the front and the side the body must cover the pack, so it is painted first; from
        // the back it follows the clothes.
        if (look.Thing == "pack" && view != View.Back) Things.DrawPack(_figure, view, NeckRow + low);
        // The second step is the first one mirrored, except from the side, where mirroring would
        // turn the person round.
        if (step == 0) Type(Clothes.Standing[view], LegRow);
        else if (isSide && step == 2) Type(Clothes.OtherStepLeft, LegRow);
        else Type(Clothes.Stepping[view], LegRow, mirrored: step == 2);

        Garment garment = Clothes.Garments[look.Garment];
        Type(garment.Layer[view], NeckRow + low);
        if (garment.Sleeves != "")
        {
            if (isSide) DrawNearArm(garment.Sleeves, NeckRow + 1 + low, step);
            else DrawArms(garment.Sleeves, NeckRow + 1 + low, step);
        }
        if (look.Thing == "pack" && view == View.Back) Things.DrawPack(_figure, view, NeckRow + low);
        Heads.Draw(_figure, look, view, 1, 1 + low, isAsleep);

        Picture = Built(_figure.Outlined());
        // The hand swings with the arm, against the foot.
        bool isLifted = !isSide && step == (view == View.Front ? 2 : 1);
        if (look.Thing is not ("" or "pack")) Picture = WithThing(Picture, view, low - (isLifted ? 1 : 0));
    }

    public Picture Picture { get; }

    /// <summary>On a stretcher, seen from above like everything on the map.</summary>
    public static Picture Fallen(Look look)
    {
        Picture figure = new WalkingPerson(look, View.Front, 0, isAsleep: true).Picture;
        int width = figure.Width + 6, height = figure.Height + 4;
        var stretcher = new Picture(width, height).Fill(2, 3, width - 4, height - 7, "stone4").Fill(2, height - 5, width - 4, 1, "stone3");
        foreach (int x in new[] { 1, width - 3 })
            stretcher.Fill(x, 1, 1, height - 2, "sand3").Fill(x + 1, 1, 1, height - 2, "sand2");
        return stretcher.Outlined().Draw(figure, 3, 1);
    }

    void Type(string pixels, int y, bool mirrored = false) => _slots.Draw(_figure, 1, y, pixels, mirrored);

    void DrawArms(string sleeves, int y, int step)
    {
        // An ink line parts the arm from the body.
        string left = $"{sleeves[2]}.\n{sleeves[1]}o\n{sleeves[1]}o\nco", right = $".{sleeves[1]}\no{sleeves[0]}\no{sleeves[0]}\nob";
        _slots.Draw(_figure, 3, y - (step == 1 ? 1 : 0), left);
        _slots.Draw(_figure, 11, y - (step == 2 ? 1 : 0), right);
    }

    void DrawNearArm(string sleeves, int y, int step)
    {
        for (int row = 0; row < 4; row++)
        {
            // Rows 0 to 3 move by 0, 0, 1 and 2 columns, to the left in step 1 and to the right in
            // step 2, so the arm swings from the shoulder.
            int forward = row / 2 + (row == 3 ? 1 : 0), x = 7 + (step == 1 ? -forward : step == 2 ? forward : 0);
            string tones = row == 3 ? "cb" : row == 0 ? $"{sleeves[2]}{sleeves[1]}" : $"{sleeves[1]}{sleeves[1]}";
            // The third pixel is set only where the body is already painted, so the garment must
            // be drawn before the arm.
            _slots.Draw(_figure, x, y + row, tones + (_figure[x + 2, y + row].A > 0 ? sleeves[0] : '.'));
        }
    }

    Picture WithThing(Picture person, View view, int low)
    {
        const int room = 3;
        var picture = new Picture(person.Width + 2 * room, person.Height).Draw(person, room, 0);
        int hand = view switch { View.Front => person.Width - 2, View.Back => 1, _ => 2 };
        // The hand's row counts from the feet: standing, 24 - 7 = 17, the last of the four arm
        // rows that begin at 14.
        Things.DrawInHand(picture, _look.Thing, (hand + room, person.Height - 7 + low), mirrored: view == View.Back);
        return picture;
    }

    /// <summary>Children lose two rows, tall people gain them, and big people are wider too.</summary>
    Picture Built(Picture picture)
    {
        // Children lose rows 16 and 21, and what is above moves down to keep the feet in place.
        // Tall people get both rows twice, big ones row 16 and columns 7 and 8. The first build
        // that applies wins.
        const int chest = 16, shin = 21, middle = 7;
        if (_look.IsChild) return Picture.Map(Width, Height, (x, y) => picture[x, y < 2 ? -1 : y < chest + 2 ? y - 2 : y < shin + 1 ? y - 1 : y]);
        if (_look.IsTall) return Picture.Map(Width, Height + 2, (x, y) => picture[x, y <= chest ? y : y <= shin + 1 ? y - 1 : y - 2]);
        if (_look.IsBig) return Picture.Map(Width + 2, Height + 1, (x, y) => picture[x <= middle ? x : x <= middle + 2 ? x - 1 : x - 2, y <= chest ? y : y - 1]);
        return picture;
    }
}
