using System.Numerics;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// The two teams of a game: the home team in deep colours on the left, the guests in pale ones on the right, and a slash between them.
/// </summary>
public sealed class GameBand : Art
{
    private const float UsualHeight = 152;

    /// <summary>The opacity of the loser's points.</summary>
    internal const float LosersStrength = 0.62f;

    private readonly bool _withNames;
    private readonly TeamLook _home, _away;

    /// <summary>As wide as its parent; emblems and codes grow with it. With names it is the head of a page.</summary>
    public GameBand(TeamLook home, TeamLook away, float height = UsualHeight, bool withNames = false)
    {
        (_home, _away, _withNames) = (home, away, withNames);
        Place = Place.Top(height: height);
    }

    /// <summary>Whether the middle stays free for something else, such as packs.</summary>
    public bool HasRoom { private get; init; }

    /// <summary>The final score; null while it isn't known.</summary>
    public (int Home, int Away)? Score
    {
        get;
        set
        {
            field = value;
            Compose();
        }
    }

    protected override Vector2 MeasureContent(float width) => new(width, Place.Size.Y);

    protected override void OnResized()
    {
        Compose();
        base.OnResized();
    }

    private void Compose()
    {
        if (Width > 0)
            Artwork = new GameBandDrawing(new Kit(_home), new Kit(_away, OnTheRoad: true), new SKSize(Width, Height), _withNames, Score, HasRoom);
    }
}
