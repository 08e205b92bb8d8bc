using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Motion;

namespace Zarn.UI.Buttons;

/// <summary>
/// Shows a tip when the pointer rests on an element: the text of an <see cref="IHasTip"/>, or the whole of a text that was cut off.
/// </summary>
internal sealed class Tooltips : Element, IEachFrame
{
    private const float Distance = 12, FromEdge = 24, TipHeight = 56, Side = 20, Widest = 800;

    private static readonly TimeSpan _rest = TimeSpan.FromSeconds(0.5), _glance = TimeSpan.FromSeconds(0.1);

    private readonly LocalizedText _text = new(TextStyle.Small with { Weight = 600 }, Palette.BackGround)
    {
        Place = Place.At(Side, (TipHeight - TextStyle.Small.CapitalHeight) / 2),
        MaxLines = Label.AnyNumber,
        Most = new(Widest, float.PositiveInfinity),
    };
    private readonly Box _tip;
    private Element? _about;
    private Vector2 _pointer;
    private Routine? _waiting, _watching;
    private Tween? _fading;

    public Tooltips()
    {
        Place = Place.Fill();
        // Above everything, whatever else comes.
        Layer = int.MaxValue;
        BlocksInput = false;
        _tip = new Box(Palette.TextDiamond1, radius: 8) { Shadow = Shadows.Passing, Opacity = 0, Children = [_text] };
        Children = [_tip];
    }

    /// <summary>Creates the tooltips if they don't exist yet.</summary>
    public static void Prepare()
    {
        ElementList all = Stage.Current.Root.Children;
        if (!all.Any(static element => element is Tooltips))
            all.Add(new Tooltips());
    }

    public void EachFrame()
    {
        InputState input = Stage.Current.Input;
        // A click may begin and end between two frames.
        bool isPressing = input.IsDown || input.PressedThisFrame;
        // Screens may replace the element by an equal one. The tip then stays.
        if (_about is { Exists: false } && Find() is var (same, text) && text == _text.TextData)
            _about = same;
        if (_about is { } about && (isPressing || !about.ActiveInTree || !about.Contains(input.Pointer)))
            Hide();
        // The text may change while it is shown, as when a balance grows.
        else if (_about?.Get<IHasTip>() is { } now && now.Tip != _text.TextData)
        {
            Hide();
            ShowWhatIsHere();
        }
        if (isPressing)
        {
            _waiting?.Stop();
            _pointer = input.Pointer;
        }
        if (input.Pointer == _pointer)
            return;
        _pointer = input.Pointer;
        // If a tip is visible, the next one appears without a pause.
        if (_tip.Opacity > 0)
            ShowWhatIsHere();
        else if (_waiting is not { IsRunning: true })
            _waiting = Run(WaitForRest());
    }

    private IEnumerator<Wait> WaitForRest()
    {
        for (Vector2 before = new(float.NaN); before != _pointer;)
        {
            before = _pointer;
            yield return Wait.RealTime(_rest);
        }
        ShowWhatIsHere();
    }

    private void ShowWhatIsHere()
    {
        if (Find() is not var (about, text) || about == _about)
            return;
        _about = about;
        _text.TextData = text;
        Vector2 size = _text.Measure(Widest) + new Vector2(2 * Side, TipHeight - TextStyle.Small.CapitalHeight);
        Area area = about.CanvasArea;
        Vector2 canvas = Stage.Current.Canvas;
        bool fitsBelow = area.Bottom + Distance + size.Y <= canvas.Y - FromEdge;
        float left = Math.Max(FromEdge, Math.Min(area.Left, canvas.X - FromEdge - size.X));
        _tip.Place = Place.At(left, fitsBelow ? area.Bottom + Distance : area.Top - Distance - size.Y, size.X, size.Y);
        Fade(1);
        _watching?.Stop();
        _watching = Every(_glance, HideWhenCovered);
    }

    /// <summary>Hides the tip if something has covered its element while the pointer rested.</summary>
    private void HideWhenCovered()
    {
        if (_about is { Exists: true } about && Find()?.About != about)
            Hide();
    }

    private void Hide()
    {
        _about = null;
        _watching?.Stop();
        Fade(0);
    }

    private void Fade(float opacity)
    {
        _fading?.Kill();
        _fading = _tip.FadeTo(opacity, Motions.Quick);
    }

    /// <summary>The innermost element with a tip under the pointer.</summary>
    private (Element About, TextData Text)? Find()
    {
        Stage.Current.LayOut();
        if (Stage.Current.Input.HitsAt(_pointer) is not [var uppermost, ..])
            return null;
        foreach (Element element in uppermost.FindAll<Element>().Reverse())
        {
            TextData text = element.Get<IHasTip>()?.Tip ?? (element is Label { IsCut: true } label ? TextData.Literal(label.Text) : default);
            if (!text.IsNullOrEmpty && element.Contains(_pointer))
                return (element, text);
        }
        return null;
    }
}
