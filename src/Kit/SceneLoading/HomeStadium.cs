using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.Engine.Windows;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.SceneLoading;

/// <summary>
/// The stadium that the game begins in, behind all screens. Its lights come on when the window opens; later the lamps of its bowl tell
/// how far loading has come. It never moves: everything else comes up before it.
/// </summary>
public sealed class HomeStadium : Element
{
    /// <summary>The name of its picture.</summary>
    public const string Scene = "scene-loading";

    private const float InkAtFirst = 0.7f, InkWithOneLight = 0.45f, WordmarkHeight = 144, WordmarkY = 200, LineFromFoot = 88, LineRise = 160;

    /// <summary>Between one light and the next. After the last of them whoever still waits is told what for.</summary>
    private static readonly TimeSpan _beat = TimeSpan.FromSeconds(0.16), _patience = 4 * _beat;

    private static readonly Floodlight _floodlight = new(new(120, 190), -20)
    {
        Columns = 5,
        Rows = 4,
        LampDistance = 38,
        LampRadius = 14,
        LampDegrees = -16,
        Strength = 0.33f,
        BeamLength = 1640,
        BeamStart = 76,
        BeamEnd = 270,
    };

    private static readonly Color _wordmarkInTheDark = Color.Rgb(0x62708D);

    private readonly BowlLamps _lamps = new(Bowl.Loading);
    private readonly Art _left = SceneLight.Over(_floodlight, Pylon.Scene), _right = SceneLight.Over(_floodlight.Mirrored(Pylon.Scene.Width), Pylon.Scene);
    private readonly Box _ink = new(Palette.Ink) { Place = Place.Fill(), Opacity = InkAtFirst };
    private readonly Wordmark _wordmark = new(WordmarkHeight) { Position = new(0, WordmarkY), Color = _wordmarkInTheDark };
    private readonly LocalizedText _line = new(TextStyle.Lead, Palette.Chalk) { Place = Place.Bottom(LineFromFoot, margin: 64), Active = false };

    private Tween? _filling;

    /// <summary>Dark, but for what one guesses.</summary>
    public HomeStadium()
    {
        Place = Place.Fill();
        (_left.Opacity, _right.Opacity) = (0, 0);
        Children = [new Box(Palette.Ink) { Place = Place.Fill() }, new Scenery(Scene), _lamps, _left, _right, new Pylon(), _ink, _wordmark, _line];
    }

    /// <summary>Shows the name in the dark, in a window that has no stage yet: setting that up takes half as long again.</summary>
    public static void Announce(IWindow window)
    {
        if (window.BeginDrawing() is not { } canvas)
            return;
        SKSizeI size = window.Size;
        // OpenGL builds a program for each way of drawing, and that takes longer than drawing it all in memory.
        using SKSurface picture = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        float scale = Math.Min(size.Width / Stage.UsualCanvas.X, size.Height / Stage.UsualCanvas.Y);
        picture.Canvas.Clear(Palette.Ink);
        Wordmark.DrawAt(picture.Canvas, new(size.Width / 2f, WordmarkY * scale), WordmarkHeight * scale, _wordmarkInTheDark);
        canvas.DrawSurface(picture, 0, 0);
        window.EndDrawing();
    }

    /// <summary>How much is loaded, from 0 to 1. The lamps follow; only a new beginning puts them out.</summary>
    public float Progress
    {
        get;
        set
        {
            if (value <= field && value > 0)
                return;
            field = value;
            _filling?.Kill();
            if (value is > 0 and < 1 && ActiveInTree)
                _filling = _lamps.FillTo(value, Motions.Count);
            else
                _lamps.Fill = value;
        }
    }

    /// <summary>One light after the other.</summary>
    public void TurnOn() => Run(LightByLight());

    /// <summary>All lights at once, because something is ready and waits for nothing.</summary>
    public void TurnAllOn()
    {
        StopRoutines();
        Light(_left);
        Light(_right);
        _ink.FadeTo(0, Motions.Press);
        LightWordmark();
    }

    /// <summary>Says what is being done, if it takes long.</summary>
    public void Explain(TextData line) => After(_patience, () =>
    {
        _line.TextData = line;
        _line.Active = true;
        _line.MoveTo(64, -LineFromFoot, Motions.Screen).From(new(64, LineRise));
    });

    /// <summary>Nobody waits any more.</summary>
    public void StopExplaining() => _line.Active = false;

    private IEnumerator<Wait> LightByLight()
    {
        yield return Wait.RealTime(_beat);
        Light(_left);
        _ink.FadeTo(InkWithOneLight, Motions.Press);
        yield return Wait.RealTime(_beat);
        Light(_right);
        _ink.FadeTo(0, Motions.Press);
        yield return Wait.RealTime(_beat);
        LightWordmark();
    }

    private static void Light(Art light)
    {
        if (light.Opacity == 0)
            light.LightUp();
    }

    private void LightWordmark()
    {
        if (_wordmark.Color == Palette.Chalk)
            return;
        _wordmark.Color = Palette.Chalk;
        _wordmark.LightUp();
    }
}
