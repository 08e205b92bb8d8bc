using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Lineups;

/// <summary>The top of an event of several games: its name, and a stripe for each game in the colours of its teams.</summary>
public sealed class NameBand : Box
{
    private const float Side = 32, TextGap = 18, NameWidth = GamesDrawing.Start - 2 * Side;

    private readonly Art _stripes = new() { Place = Place.Fill() };
    private readonly IReadOnlyList<(TeamLook Home, TeamLook Away)> _games;

    /// <summary>The band is as large as its parent.</summary>
    /// <param name="name">The event's name.</param>
    /// <param name="count">The text with the number of games.</param>
    /// <param name="games">The teams of each game.</param>
    public NameBand(TextData name, TextData count, IReadOnlyList<(TeamLook Home, TeamLook Away)> games) : base(Palette.Default_3)
    {
        _games = games;
        Place = Place.Fill();
        Children =
        [
            _stripes,
            new Column
            {
                Place = Place.Left(Side, NameWidth),
                Gap = TextGap,
                Children = [new LocalizedText(name, TextStyle.Title), new LocalizedText(count, TextStyle.Small, Palette.TextDiamond2)],
            },
        ];
    }

    protected override void OnResized()
    {
        base.OnResized();
        if (Width > 0)
            _stripes.Artwork = new GamesDrawing(_games, new SKSize(Width, Height));
    }
}

/// <summary>A stripe for each game beside the event's name. The stripes lean like the slash between two teams.</summary>
internal sealed record GamesDrawing(IReadOnlyList<(TeamLook Home, TeamLook Away)> Games, SKSize Size) : Artwork
{
    /// <summary>The left edge of the first stripe, at half height.</summary>
    public const float Start = 440;

    private const float Slash = 8, Emblem = 56;
    private const int MostWithEmblems = 3;

    public override SKSize Box => Size;

    public bool Equals(GamesDrawing? other) => other is not null && Size == other.Size && Games.SequenceEqual(other.Games);

    public override int GetHashCode() => Games.Aggregate(Size.GetHashCode(), HashCode.Combine);

    public override void Draw(SKCanvas canvas)
    {
        float lean = GameBandDrawing.Lean * Size.Height / 2, width = (Size.Width - Start) / Games.Count, half = (width - Slash) / 2;
        for (int i = 0; i < Games.Count; i++)
        {
            float left = Start + i * width + Slash;
            Fill(left - Slash, left, Palette.Ink);
            Fill(left, left + half, Games[i].Home.Home);
            // The last stripe reaches into the corner.
            Fill(left + half, left + 2 * half + (i == Games.Count - 1 ? lean : 0), Games[i].Away.Away);
        }
        using SKShader light = Shade.Down(0, Size.Height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        canvas.Fill(new SKRect(0, 0, Size.Width, Size.Height), light);
        if (Games.Count > MostWithEmblems)
            return;
        foreach ((int index, (TeamLook home, TeamLook away)) in Games.Index())
        {
            float left = Start + index * width + Slash;
            canvas.Emblem(home.Emblem, left + half / 2, Size.Height / 2, Emblem, home.HomeText);
            canvas.Emblem(away.Emblem, left + 1.5f * half, Size.Height / 2, Emblem, away.AwayText);
        }

        void Fill(float from, float to, Color color)
        {
            using SKPath stripe = Sketch.Polygon(new(from + lean, 0), new(to + lean, 0), new(to - lean, Size.Height), new(from - lean, Size.Height));
            canvas.Fill(stripe, color);
        }
    }
}
