/*
 * Shows a running game in three parts: a drawing of both sides, text elements for points, clock
 * and quarter, and the marks for ball and time-outs. Show stores the standing, updates the texts
 * and asks for a repaint, in which DrawOver reads the stored standing. Compose replaces the
 * drawing only after a resize or when time-outs appear or disappear, because that moves the
 * emblems.
 */
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// A running game in one line, the guests on the left: points, clock, time-outs and the team that has the ball. It is 168 high above a game
/// that is watched, and 136 high in lists, where it lies on a <see cref="Panel"/>. For past and future games use a <see cref="GameBand"/>.
/// </summary>
public sealed class ScoreBug : Art
{
    private const int TimeOuts = 3;
    private const float Spent = 0.4f, SmallestWord = 0.4f, BesideClock = 12;

    private readonly ScoreBugLayout _layout;
    private readonly ScoreText _roadScore, _homeScore;
    private readonly LocalizedText _clock, _quarter;
    private readonly Kit _road, _home;
    private GameStanding _standing = new();

    public ScoreBug(TeamLook road, TeamLook home, bool isLarge = false)
    {
        _layout = isLarge ? ScoreBugLayout.Large : ScoreBugLayout.Small;
        (_road, _home) = (new Kit(road, OnTheRoad: true), new Kit(home));
        Place = Place.Top(height: _layout.Height);
        _roadScore = new ScoreText(_layout.Score) { Place = Place.Centre(x: -_layout.ScoreAt) };
        _homeScore = new ScoreText(_layout.Score) { Place = Place.Centre(x: _layout.ScoreAt) };
        _clock = new LocalizedText(ClockStyle) { Align = Align.Centre, SmallestScale = SmallestWord };
        _quarter = new LocalizedText(TextStyle.Label with { Size = _layout.QuarterSize }, Palette.TextDiamond2) { Align = Align.Centre };
        // The slanting edges leave 2 * Clock - Slope free at every height, less 12 on each side: 2
        // * (119 - 12) - 44 = 170 in the large layout.
        Column middle = new()
        {
            Place = Place.Centre(2 * (_layout.Clock - BesideClock) - _layout.Slope),
            Gap = _layout.ClockGap,
            Children = [_clock, _quarter],
        };
        Children = [_roadScore, _homeScore, middle];
        Show(_standing);
    }

    private TextStyle ClockStyle => TextStyle.Title with { Size = _layout.ClockSize };

    /// <summary>Shows the state of the game. Points that change while they are visible are counted up.</summary>
    public void Show(GameStanding standing)
    {
        // Read before the new standing is stored, as HasTimeOuts looks at the stored one.
        bool hadTimeOuts = HasTimeOuts;
        _standing = standing;
        _roadScore.Show(standing.Road.Score, _road.Text, hasLost: standing.IsOver && standing.Road.Score < standing.Home.Score);
        _homeScore.Show(standing.Home.Score, _home.Text, hasLost: standing.IsOver && standing.Home.Score < standing.Road.Score);
        // Without a quarter the clock stands alone and takes the word size.
        _clock.Style = standing.Quarter.IsNullOrEmpty ? ClockStyle with { Size = _layout.WordSize } : ClockStyle;
        _clock.TextData = standing.Clock;
        _quarter.TextData = standing.Quarter;
        _quarter.Active = !standing.Quarter.IsNullOrEmpty;
        if (hadTimeOuts != HasTimeOuts)
            Compose();
        Redraw();
    }

    protected override Vector2 MeasureContent(float width) => new(width, _layout.Height);

    protected override void OnResized()
    {
        Compose();
        base.OnResized();
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        DrawSide(_standing.Road, _road.Text, _layout.EmblemEdge, Width / 2 - _layout.BallAt);
        DrawSide(_standing.Home, _home.Text, Width - _layout.EmblemEdge, Width / 2 + _layout.BallAt);

        void DrawSide(SideStanding side, Color color, float emblem, float ball)
        {
            // Dividing by 0.92 cancels the height limit in Sketch.Emblem, so an icon as tall as it
            // is wide comes out Layout.Ball high.
            if (side.HasBall)
                canvas.Emblem(MaterialIconKind.Football, ball, Height / 2, _layout.Ball / 0.92f, color);
            if (side.TimeOuts is not { } left)
                return;
            // Three marks and two gaps of equal width span five widths, so starting 2.5 widths to
            // the left centres them on the emblem. With an emblem at 92 and a width of 12 they
            // start at 62, 86 and 110.
            float step = 2 * _layout.TimeOutWidth, x = emblem - 2.5f * _layout.TimeOutWidth;
            for (int i = 0; i < TimeOuts; i++, x += step)
                canvas.DrawRect(x, _layout.TimeOutTop, _layout.TimeOutWidth, _layout.TimeOutHeight, Brush.Fill(color.Fade(i < left ? 1 : Spent)));
        }
    }

    /// <summary>
    /// One side with known time-outs is enough to move both emblems up, which keeps them level.
    /// </summary>
    private bool HasTimeOuts => (_standing.Road.TimeOuts ?? _standing.Home.TimeOuts) is not null;

    private void Compose()
    {
        // Without a width there is nothing to lay out yet; OnResized composes again.
        if (Width > 0)
            Artwork = new ScoreBugDrawing(_road, _home, new SKSize(Width, Height), _layout, HasTimeOuts);
    }
}
