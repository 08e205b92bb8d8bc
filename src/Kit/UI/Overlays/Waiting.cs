using Zarn.Engine.Motion;

namespace Zarn.UI.Overlays;

/// <summary>
/// Dims and blocks the screen with a ring of lamps while the player waits for an answer:
/// <c>using (Waiting.Show()) saved = await …</c> If it takes long, a text tells so.
/// </summary>
public sealed class Waiting : IDisposable
{
    private const float Patience = 0.25f, WordsBelow = 120, WordsWidth = 880;

    /// <summary>After this time the player may wonder whether anything still happens.</summary>
    private static readonly TimeSpan _long = TimeSpan.FromSeconds(5);

    private readonly Element _ring;
    private readonly Action? _leave;
    private Behaviour _back = BackAction.Nothing();

    private Waiting(Action? leave)
    {
        _leave = leave;
        _ring = new NightLook { Children = [new Blocker(Palette.Shade), Lamps.InRing()], Behaviours = [_back] };
        OverlayHost.Current.Waiting.Children.Add(_ring);
        // Laid out at once, so that another press in the same frame, as after a hitch, can't reach the screen below.
        Stage.Current.LayOut();
        // The ring appears only after a moment, as it would flicker if the answer is quick.
        _ring.FadeTo(1, Motions.Panel).From(0).Delay(Patience);
        _ring.After(_long, Explain);
    }

    /// <summary>Blocks the screen until the result is disposed.</summary>
    /// <param name="leave">Called if the player doesn't want to wait any longer; null if they have to.</param>
    public static Waiting Show(Action? leave = null) => new(leave);

    /// <summary>Unblocks the screen.</summary>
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
        // The text has a panel, because there may be texts below it.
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
