using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Lineups;

/// <summary>The head of the page of an event with several games: a stripe for each team.</summary>
public sealed class SeveralGamesBand : Art
{
    private const float LargestEmblem = 112;

    private readonly IReadOnlyList<(TeamLook Home, TeamLook Away)> _games;

    /// <summary>Fills its parent.</summary>
    public SeveralGamesBand(IReadOnlyList<(TeamLook Home, TeamLook Away)> games)
    {
        _games = games;
        Place = Place.Fill();
    }

    protected override void OnResized()
    {
        if (Width > 0)
            Artwork = new StripesDrawing(GameStripes.Of(_games, new SKSize(Width, Height)), LargestEmblem);
        base.OnResized();
    }
}
