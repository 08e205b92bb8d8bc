using System.Globalization;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Posters;

/// <summary>An athlete of each team under the floodlights, the home team's on the left.</summary>
public sealed record GamePoster(TeamLook Home, TeamLook Away) : Poster
{
    private const float AthleteWidth = 520, AthleteTop = 96;

    public override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        Light.Draw(canvas);
        Light.Mirrored(Size.Width).Draw(canvas);
        new AthleteFigure(new Kit(Home), NumberOf(Home), AthleteLight.Stadium).DrawAt(canvas, -28, AthleteTop, AthleteWidth);
        new AthleteFigure(new Kit(Away, OnTheRoad: true), NumberOf(Away), AthleteLight.Stadium).DrawAt(canvas, Size.Width + 28 - AthleteWidth, AthleteTop, AthleteWidth);
    }

    /// <summary>A number for the athlete, so that the posters of different teams differ.</summary>
    private static string NumberOf(TeamLook team) => (80 + team.Index % 10).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The scoreboard between the two athletes.</summary>
/// <param name="Quarter">Such as "Q3"; null at the end.</param>
public sealed record ScorePlate(TeamLook Home, TeamLook Away, int HomePoints, int AwayPoints, string? Quarter) : Artwork
{
    private const float Width = 440, Height = 216;

    private static readonly TextStyle _code = new(FontFamily.BebasNeue, 700, 56), _points = new(FontFamily.BebasNeue, 700, 132), _quarter = new(FontFamily.BebasNeue, 700, 44);

    public override SKSize Box => new(Width, Height);

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawRoundRect(0, 0, Width, Height, 16, 16, Brush.Fill(Sketch.Ink(0.86f)));
        DrawSide(canvas, Home, HomePoints, HomePoints > AwayPoints, 118);
        DrawSide(canvas, Away, AwayPoints, AwayPoints > HomePoints, Width - 118);
        canvas.Text(Quarter ?? "–", _quarter, Width / 2, 138, Palette.Chalk.Fade(0.7f));
    }

    /// <summary>Draws a team and its points. At the end the loser's are faint.</summary>
    private void DrawSide(SKCanvas canvas, TeamLook team, int points, bool leads, float x)
    {
        bool fades = Quarter is null && !leads && HomePoints != AwayPoints;
        canvas.Text(team.Code, _code, x, 62, Palette.Chalk.Fade(0.7f));
        canvas.Text(points.ToString(CultureInfo.InvariantCulture), _points, x, 184, Palette.Chalk.Fade(fades ? 0.45f : 1));
    }
}
