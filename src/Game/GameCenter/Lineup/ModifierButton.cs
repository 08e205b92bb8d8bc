/*
 * Shows a modifier's bonus beside a bolt and its cost, and greys itself while disabled. The texts
 * are fixed at construction; only the colours change later, in OnStateChanged, and the ground
 * picks its own from State when drawn. Whoever makes the button sets Press and Interactable, as
 * ModifierRow does.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Input;
using Zarn.Events.Configuration;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.GameCenter.Lineup;

/// <summary>The button that buys a modifier. It shows the effect and the price.</summary>
internal sealed class ModifierButton : ButtonBase
{
    private const float ButtonWidth = 208, ButtonHeight = 80, BoltSize = 28, Gap = 10, CostGap = 4, Radius = 16;

    private readonly LocalizedText _bonus, _cost;
    private readonly Icon _bolt = new(MaterialIconKind.LightningBolt, Palette.Adrenaline, BoltSize);

    public ModifierButton(ModifierConfig modifier)
    {
        Modifier = modifier;
        // Needs at least one ability, or the index throws; ModifierDrawer leaves out modifiers
        // without any.
        _bonus = new LocalizedText(ModifiersDatas.GetModifierMultiplyTxt(modifier.Abilities[0]), TextStyle.Number);
        _cost = new LocalizedText(NumberLocalizationHelper.FormatNumber(modifier.Cost), TextStyle.Number with { Size = 38 });
        (Width, Height) = (ButtonWidth, ButtonHeight);
        Children =
        [
            new Row { Place = Place.Fill(), Gap = Gap, Along = Align.Centre, Children = [_bonus, new Row { Gap = CostGap, Children = [_bolt, _cost] }] },
        ];
        // The texts are made without a colour, so this gives them their first ones. It must come
        // after _bonus and _cost are set, since it writes to both.
        OnStateChanged();
    }

    public ModifierConfig Modifier { get; }

    protected override void DrawGround(SKCanvas canvas) =>
        canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(State == ControlState.Disabled ? Palette.ButtonDisabled : Palette.ButtonIdle));

    protected override void OnStateChanged()
    {
        bool isOff = State == ControlState.Disabled;
        _bonus.Color = isOff ? Palette.TextDiamond5 : Palette.TextDiamond1;
        _cost.Color = isOff ? Palette.TextDiamond5 : Palette.TextDiamond2;
        _bolt.Color = isOff ? Palette.TextDiamond5 : Palette.Adrenaline;
        base.OnStateChanged();
    }
}
