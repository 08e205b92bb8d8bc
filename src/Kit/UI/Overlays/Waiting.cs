using Zarn.Core;
using Zarn.Engine;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Colors;

namespace Zarn.UI.Overlays;

/// <summary>
/// A ring of lamps over the dimmed screen while the player waits for an answer, and a sentence when that takes long. It goes with the block that it stands in:
/// <c>using (Waiting.Show()) saved = await …</c>
/// </summary>
public sealed class Waiting : IDisposable
{
    private const float Patience = 0.25f, BelowRing = 136;

    private static readonly TimeSpan _long = TimeSpan.FromSeconds(5);

    private readonly Element _ring;
    private readonly Behaviour _noWayBack = BackAction.Nothing();

    private Waiting()
    {
        LocalizedText notYet = new(Texts.Waiting_NoAnswerYet, TextStyle.Body, Palette.Chalk) { Place = Place.Centre(y: BelowRing), Opacity = 0 };
        _ring = new Element { Place = Place.Fill(), Children = [new Blocker(Palette.Shade), Lamps.InRing(), notYet], Behaviours = [_noWayBack] };
        OverlayHost.Current.Waiting.Children.Add(_ring);
        // Most answers come so soon that a ring would only flicker.
        _ring.FadeTo(1, Motions.Panel).From(0).Delay(Patience);
        _ring.After(_long, () => notYet.FadeTo(1, Motions.Panel));
    }

    /// <summary>Keeps the player from pressing anything until it is disposed.</summary>
    public static Waiting Show() => new();

    /// <summary>Lets the player go on.</summary>
    public void Dispose()
    {
        if (!_ring.Exists) return;
        _ring.BlocksInput = false;
        _ring.Remove(_noWayBack);
        _ring.FadeTo(0, Motions.Panel.Leaving).Then(_ring.Destroy);
    }
}
