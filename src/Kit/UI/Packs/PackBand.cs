using SkiaSharp;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Packs;

/// <summary>The slanting band around a pack, which shows its contents.</summary>
public abstract record PackBand
{
    /// <summary>The middle of the band, in units of a pack 600 wide.</summary>
    private protected const float MiddleX = 300, MiddleY = 490;

    private protected static readonly SKPath Shape = Sketch.Path("M0 420L600 250V560L0 730Z");

    /// <summary>The lines along both edges.</summary>
    internal virtual Color Edge => Palette.Accent.GetColor();

    /// <summary>Draws the ground and the sign. The sign is a little larger on a large pack.</summary>
    internal abstract void Draw(SKCanvas canvas, bool large);
}

/// <summary>For athletes of any team: the game's name.</summary>
public sealed record LeagueBand : PackBand
{
    internal override void Draw(SKCanvas canvas, bool large)
    {
        float height = large ? 104 : 94.4f;
        canvas.Fill(Shape, Palette.Ink);
        Wordmark.DrawAt(canvas, new(MiddleX, MiddleY - height / 2), height, Palette.Chalk);
    }
}

/// <summary>For athletes of one team: its emblem.</summary>
/// <param name="Team">The team.</param>
/// <param name="OnInk">Whether the ground is dark instead of the team's colour, for foils that have this colour already.</param>
public sealed record TeamBand(TeamLook Team, bool OnInk = false) : PackBand
{
    internal override Color Edge => Team.Accent;

    internal override void Draw(SKCanvas canvas, bool large)
    {
        canvas.Fill(Shape, OnInk ? Palette.Ink : Team.Home);
        canvas.Emblem(Team.Emblem, MiddleX, MiddleY, large ? 220 : 190, Team.HomeText);
    }
}

/// <summary>For athletes of the two teams of a game.</summary>
public sealed record TwoTeamsBand(TeamLook Home, TeamLook Away) : PackBand
{
    private static readonly SKPath _guests = Sketch.Path("M350 321L600 250V560L264 655Z"), _slash = Sketch.Path("M336 325L366 316L280 651L250 659Z");

    internal override Color Edge => Palette.Chalk;

    internal override void Draw(SKCanvas canvas, bool large)
    {
        canvas.Fill(Shape, Home.Home);
        canvas.Fill(_guests, Away.Away);
        canvas.Fill(_slash, Palette.Ink);
        canvas.Emblem(Home.Emblem, 156, 534, 176, Home.HomeText);
        canvas.Emblem(Away.Emblem, 452, 446, 176, Away.AwayText);
    }
}

/// <summary>A text on a dark ground: a position, or the level that was reached.</summary>
/// <param name="Text">A few letters or digits.</param>
/// <param name="Athlete">The pose of the athlete whose shadow stands behind the text.</param>
public sealed record WordBand(string Text, AthletePose? Athlete = null) : PackBand
{
    private const float Widest = 420;

    internal override void Draw(SKCanvas canvas, bool large)
    {
        canvas.Fill(Shape, Palette.Ink);
        if (large && Athlete is { } pose)
            DrawShadow(canvas, pose);
        TextStyle style = new(FontFamily.BebasNeue, 700, large ? 230 : 210);
        canvas.Text(Text, style, MiddleX, MiddleY + style.CapitalHeight / 2 - (large ? 0 : 3.5f), Palette.Chalk, maxWidth: Widest);
    }

    private static void DrawShadow(SKCanvas canvas, AthletePose pose) => canvas.Clipped(Shape, () =>
    {
        canvas.Translate(60, 264);
        canvas.Scale(0.8f);
        using SKPath shadow = AthleteFigure.GetSilhouette(pose);
        canvas.Fill(shadow, Sketch.White(0.13f));
    });
}
