using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>
/// Introduces an event of several games: its name, and the colours of all teams, the guests of each game first. The halves part when the
/// games are ready.
/// </summary>
public sealed class GamesSplash : Element
{
    private const float NameAt = 1576, NameWidth = 1000;

    private readonly Art _left = new(), _right = new();
    private readonly LocalizedText _name;
    private readonly IReadOnlyList<(TeamLook Home, TeamLook Away)> _games;

    public GamesSplash(IReadOnlyList<(TeamLook Home, TeamLook Away)> games, TextData name)
    {
        _games = games;
        _name = new LocalizedText(name, TextStyle.Hero, Palette.Chalk) { Place = Place.TopCentre(NameAt, NameWidth), Align = Align.Centre, SmallestScale = 0.4f };
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        Children = [_left, _right, _name];
    }

    /// <summary>Moves each half out to its side, and the name down.</summary>
    public Tween Part() => new TweenSequence().For(this)
        .Join(_left.MoveBy(-Width, 0, TeamsSplash.Parting))
        .Join(_right.MoveBy(Width, 0, TeamsSplash.Parting))
        .Join(_name.MoveBy(0, Height - NameAt, Motions.Panel.Leaving));

    protected override void OnResized()
    {
        base.OnResized();
        if (Width <= 0)
            return;
        GameStripes stripes = GameStripes.OfGuests(_games, new SKSize(Width, Height));
        StripesHalf left = new(stripes, IsRight: false), right = new(stripes, IsRight: true);
        (_left.Place, _left.Artwork) = (Place.At(0, 0, left.Box.Width), left);
        (_right.Place, _right.Artwork) = (Place.AtRight(0, 0, right.Box.Width), right);
    }
}

/// <summary>The stripes on one side of the middle of the window, which is always a border between two of them.</summary>
internal sealed record StripesHalf(GameStripes Stripes, bool IsRight) : Artwork
{
    private const float LargestEmblem = 176;

    public override SKSize Box => new(Stripes.Size.Width / 2 + Stripes.Lean + GameStripes.Overlap, Stripes.Size.Height);

    public override void Draw(SKCanvas canvas)
    {
        (float width, float height) = (Stripes.Size.Width, Stripes.Size.Height);
        int middle = Stripes.Sides.Count / 2;
        (int from, int to) = IsRight ? (middle, Stripes.Sides.Count) : (0, middle);
        using SKPath half = IsRight ? Stripes.Between(width / 2, width + Stripes.Lean) : Stripes.Between(-Stripes.Lean, width / 2 + GameStripes.Overlap);
        using SKShader dusk = SplashFoot.MakeDusk();
        if (IsRight)
            canvas.Translate(Box.Width - width, 0);
        canvas.Fill(half, Palette.Ink);
        Stripes.Draw(canvas, from, to, (stripe, kit) =>
        {
            using SKShader ground = SplashGround.Shine(kit, height);
            canvas.FillDown(stripe, ground, dusk);
        });
        Stripes.DrawEmblems(canvas, from, to, LargestEmblem);
    }
}
