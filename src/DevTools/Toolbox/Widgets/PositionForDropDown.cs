using Material.Icons;
using SkiaSharp;
using Zarn.Store.Cards;

namespace Zarn.DevTools.Toolbox.Widgets;

/// <summary>Lets the player choose a position. Unlike that of <see cref="UI.Fields.DropdownCustom"/>, its list opens within the screen, below the caption.</summary>
public sealed class PositionForDropDown : Panel
{
    private readonly TextData _captionOnEnable;
    private readonly LocalizedText _caption = new(TextStyle.Lead) { Grow = 1 };
    private readonly Icon _arrow = new(MaterialIconKind.ChevronDown, Palette.TextDiamond2);
    private readonly Column _list = new();
    private readonly PositionDropdownItem[] _items;

    /// <param name="positions">The positions to choose from. The first one is chosen.</param>
    /// <param name="captionOnEnable">The caption while the list is open; empty for the chosen position.</param>
    public PositionForDropDown(IReadOnlyList<CardPosition> positions, TextData captionOnEnable = default)
    {
        _captionOnEnable = captionOnEnable;
        _items = [.. positions.Select(static position => new PositionDropdownItem(position))];
        _list.Children = [.. _items.Select(item => new PlainRow(item) { Press = () => Choose(item.CardPosition) })];
        Children = [new PlainButton(new Row { Children = [_caption, _arrow] }) { IsSwitch = true, Press = () => IsOpen = !IsOpen }, _list];
        Value = positions[0];
        IsOpen = false;
    }

    /// <summary>Raised when the player chooses another position.</summary>
    public event Action<CardPosition>? OnValueChanged;

    public CardPosition Value { get; private set; }

    /// <summary>Whether the list is open.</summary>
    public bool IsOpen
    {
        get => _list.Active;
        set
        {
            _list.Active = value;
            _arrow.Kind = value ? MaterialIconKind.ChevronUp : MaterialIconKind.ChevronDown;
            _caption.TextData = value && !_captionOnEnable.IsNullOrEmpty ? _captionOnEnable : CardLocalizationHelper.GetPosition(Value);
            foreach (PositionDropdownItem item in _items)
                item.SelectToggleWhenValueChanged(item.CardPosition == Value);
        }
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(IsOpen ? Palette.Default_2 : Palette.Default_1));

    private void Choose(CardPosition position)
    {
        bool isNew = position != Value;
        Value = position;
        IsOpen = false;
        if (isNew)
            Guard.Raise(OnValueChanged, position);
    }
}
