using Zarn.Engine;
using Zarn.Engine.Layout;

namespace Zarn.UI.Sounds;

/// <summary>Ticks as long as the player drags a list: at once, and then again and again.</summary>
public sealed class PlaySfxOnScroll : Behaviour
{
    private static readonly TimeSpan _interval = TimeSpan.FromMilliseconds(120);

    private ScrollView? _view;
    private Routine? _ticking;

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        _view = (ScrollView)Owner;
        _view.DragBegan += Begin;
        _view.DragEnded += End;
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        _view?.DragBegan -= Begin;
        _view?.DragEnded -= End;
    }

    private void Begin()
    {
        _ticking?.Stop();
        _ticking = Every(_interval, () => Owner.PlaySfx(Sfx.Scroll));
    }

    private void End() => _ticking?.Stop();
}
