using Zarn.Engine;
using Zarn.Engine.Layout;

namespace Zarn.UI.Sounds;

/// <summary>Ticks as long as the player drags a list: at once, and then again and again.</summary>
public sealed class PlaySfxOnScroll(TimeSpan interval, string sound = Sfx.Scroll) : Behaviour
{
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
        _ticking = Every(interval, () => Owner.PlaySfx(sound));
    }

    private void End() => _ticking?.Stop();
}
