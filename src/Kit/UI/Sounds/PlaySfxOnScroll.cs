using Zarn.Engine.Input;

namespace Zarn.UI.Sounds;

/// <summary>Ticks as long as the player drags a list, whichever it is. One for the whole stage.</summary>
public sealed class PlaySfxOnScroll : Behaviour
{
    private static readonly TimeSpan _interval = TimeSpan.FromMilliseconds(120);

    private Routine? _ticking;

    protected override void OnEnabled() => Stage.Current.Input.DragBegan += Begin;

    protected override void OnDisabled() => Stage.Current.Input.DragBegan -= Begin;

    private void Begin(IPointerDrag dragged)
    {
        _ticking?.Stop();
        if (dragged is ScrollView list)
            _ticking = Every(_interval, () => Tick(list));
    }

    private void Tick(ScrollView list)
    {
        if (Stage.Current.Input.Dragged == list)
            list.PlaySfx(Sfx.Scroll);
        else
            _ticking?.Stop();
    }
}
