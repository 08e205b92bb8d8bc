using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;
using Zarn.UI.Stadium;

namespace Zarn.UI.Overlays;

/// <summary>The big loading picture: the lamps of the bowl come on as loading goes on, and a line says what is being done.</summary>
public sealed class StadiumLoadingScreen : LoadingScreen
{
    /// <summary>The name of the picture behind the lamps.</summary>
    public const string Scene = "scene-loading";

    private readonly BowlLamps _lamps = new(Bowl.Loading);
    private readonly LocalizedText _line = new(TextStyle.Lead, Palette.Chalk) { Place = Place.Bottom(88, margin: 64) };

    /// <summary>All lamps off.</summary>
    public StadiumLoadingScreen()
    {
        Mask = Mask.Rectangle;
        Wordmark wordmark = new(176) { Color = Palette.Chalk, Position = new(0, 500) };
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, new Scenery(Scene), _lamps, wordmark, _line];
    }

    /// <summary>How much is loaded, from 0 to 1. The lamps follow; they never go out again.</summary>
    public float Progress
    {
        get;
        set
        {
            if (value <= field && value > 0) return;
            field = value;
            if (value == 0 || !ActiveInTree) _lamps.Fill = value;
            else _lamps.FillTo(value, Motions.Count);
        }
    }

    /// <summary>What is being done.</summary>
    public TextData Line { get => _line.TextData; set => _line.TextData = value; }
}
