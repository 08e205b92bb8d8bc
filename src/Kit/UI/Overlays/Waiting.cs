using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// A ring of lamps over the dimmed screen while the player waits for an answer. It goes with the block that it stands in:
/// <c>using (Waiting.Show()) saved = await …</c> When that takes long, it says so.
/// </summary>
public sealed class Waiting : IDisposable
{
    private const float Patience = 0.25f, WordsBelow = 120, WordsWidth = 880;

    /// <summary>From here on one wonders whether anything still happens.</summary>
    private static readonly TimeSpan _long = TimeSpan.FromSeconds(5);

    private readonly Element _ring;
    private readonly Action? _leave;
    private Behaviour _back = BackAction.Nothing();

    private Waiting(Action? leave)
    {
        _leave = leave;
        _ring = new NightLook { Children = [new Blocker(Palette.Shade), Lamps.InRing()], Behaviours = [_back] };
        OverlayHost.Current.Waiting.Children.Add(_ring);
        // Another press in the same frame, as after a hitch, must not reach what it covers.
        Stage.Current.LayOut();
        // Most answers come so soon that a ring would only flicker.
        _ring.FadeTo(1, Motions.Panel).From(0).Delay(Patience);
        _ring.After(_long, Explain);
    }

    /// <summary>Keeps the player from pressing anything until it is disposed.</summary>
    /// <param name="leave">What happens when the player doesn't want to wait any longer, for what can go on or end without them.</param>
    public static Waiting Show(Action? leave = null) => new(leave);

    /// <summary>Lets the player go on.</summary>
    public void Dispose()
    {
        if (!_ring.Exists || !_ring.BlocksInput)
            return;
        _ring.BlocksInput = false;
        _ring.StopRoutines();
        _ring.Remove(_back);
        _ring.FadeTo(0, Motions.Panel.Leaving).Then(_ring.Destroy);
    }

    private void Explain()
    {
        // Whatever lies below may have words of its own there.
        Panel words = new()
        {
            Place = new(new(0.5f), new(0.5f), new(0.5f, 0), new(0, WordsBelow), new(WordsWidth, Place.Auto)),
            Gap = 48,
            Children = [new LocalizedText(Texts.Waiting_NoAnswerYet, TextStyle.Body) { Align = Align.Centre, MaxLines = 2 }],
        };
        words.FadeTo(1, Motions.Panel).From(0);
        _ring.Children.Add(words);
        if (_leave is null)
            return;
        words.Children.Add(new Row { Along = Align.Centre, Children = [new Button(Texts.Waiting_Stop) { Press = Leave }] });
        _ring.Remove(_back);
        _ring.Add(_back = new BackAction(Leave));
    }

    private void Leave()
    {
        Dispose();
        _leave!();
    }
}
