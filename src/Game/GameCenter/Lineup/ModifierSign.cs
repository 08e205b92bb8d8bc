using System.Numerics;
using Material.Icons;
using Zarn.Engine.Input;

namespace Zarn.GameCenter.Lineup;

/// <summary>The button beside an athlete that shows the modifiers on his card. It opens and closes the list of all modifiers.</summary>
internal sealed class ModifierSign : ButtonBase, IHasTip
{
    private const float IconSize = 48, ChipGap = 8;
    private const int MostChips = 2;

    private readonly Icon _icon = new(MaterialIconKind.LightningBoltOutline, Palette.TextDiamond2) { Place = Place.Centre(IconSize, IconSize) };
    private readonly Tag[] _chips = [.. Enumerable.Range(0, MostChips).Select(static _ => new Tag(default, TagKind.Boost, MaterialIconKind.LightningBolt))];
    private readonly Element _waiting = new() { Place = Place.Fill(), Children = [Lamps.Few()] };
    private readonly Column _content;

    public ModifierSign()
    {
        _content = new Column { Place = Place.Fill(), Gap = ChipGap, Along = Align.Centre, Across = Align.Centre, Children = [.. _chips] };
        IsSwitch = true;
        Height = IconButton.Side;
        Least = new(IconButton.Side);
        Children = [_icon, _waiting, _content];
    }

    /// <summary>The tip; empty while the list is open, because it would cover the first modifier.</summary>
    public TextData Tip { get; private set; } = Texts.Modifiers_Title;

    /// <param name="running">The modifiers on the card.</param>
    /// <param name="isOpen">Whether the list of all modifiers is open.</param>
    public void Show(IReadOnlyList<RunningModifier> running, bool isOpen)
    {
        RunningModifier[] seen = isOpen ? [] : [.. running.Where(static one => one.TimeLeft is not null).Take(MostChips)];
        for (int i = 0; i < MostChips; i++)
        {
            _chips[i].Active = i < seen.Length;
            if (i < seen.Length)
                _chips[i].Text = ModifierRow.DescribeRunning(seen[i]);
        }
        _content.Active = seen.Length > 0;
        _waiting.Active = !isOpen && seen.Length == 0 && running.Count > 0;
        _icon.Active = isOpen || running.Count == 0;
        (_icon.Kind, Tip) = isOpen ? (MaterialIconKind.Close, TextData.Empty) : (MaterialIconKind.LightningBoltOutline, Texts.Modifiers_Title);
    }

    protected override Vector2 MeasureContent(float width) => _content.Active ? _content.Measure(width) : new(IconButton.Side);

    protected override void OnStateChanged()
    {
        _icon.Color = State == ControlState.Disabled ? Palette.TextDiamond5 : Palette.TextDiamond2;
        base.OnStateChanged();
    }
}
