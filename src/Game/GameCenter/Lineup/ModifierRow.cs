using Material.Icons;
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Sounds;

namespace Zarn.GameCenter.Lineup;

/// <summary>
/// A row of modifiers with the same name and duration but different strength. They can be bought, or one of them is active or about to begin.
/// </summary>
internal sealed class ModifierRow : Row
{
    private const float RowHeight = 104, IconSize = 48, IconPlace = 88, TextsAfterIcon = 24, LineGap = 18, ButtonGap = 24, WaitingGap = 40;

    private readonly Sideline _sideline;
    private readonly string _name;
    private readonly Row _buttons;
    private readonly Tag _running = new(default, TagKind.Boost, MaterialIconKind.LightningBolt);
    private readonly LocalizedText _waitingText = new(Texts.Modifier_WaitingForNextPlay, TextStyle.Label, Palette.TextDiamond2);
    private readonly Row _waiting;
    private LineupPlayer _slot = new();

    /// <param name="sideline">The state of the line-up, which buys them.</param>
    /// <param name="modifiers">Modifiers with the same name and duration, in different strengths.</param>
    public ModifierRow(Sideline sideline, IReadOnlyList<ModifierConfig> modifiers)
    {
        (_sideline, _name) = (sideline, modifiers[0].Name);
        _buttons = new Row { Gap = ButtonGap, Children = [.. modifiers.Select(MakeButton)] };
        _waiting = new Row { Gap = WaitingGap, Children = [Lamps.Few(), _waitingText] };
        Height = RowHeight;
        Padding = new Insets(ListRow.SideMargin, 0);
        Children =
        [
            new Element { Width = IconPlace, Height = IconSize, Children = [new Icon(ModifiersDatas.GetIcon(modifiers[0].Abilities[0].Name), Palette.TextDiamond3) { Place = Place.Centre(IconSize, IconSize) }] },
            new Column
            {
                Grow = 1,
                Gap = LineGap,
                Padding = new Insets(TextsAfterIcon, 0),
                Children =
                [
                    new LocalizedText(ModifiersDatas.GetModifierReducedName(_name), TextStyle.Label),
                    new LocalizedText(ModifiersDatas.GetModifierDuration(TimeSpan.FromSeconds(modifiers[0].Time)), TextStyle.Small, Palette.TextDiamond3),
                ],
            },
            _running, _waiting, _buttons,
        ];
    }

    /// <param name="slot">The athlete's slot.</param>
    /// <param name="running">The modifiers on his card.</param>
    public void Show(LineupPlayer slot, IReadOnlyList<RunningModifier> running)
    {
        _slot = slot;
        ModifierButton[] buttons = [.. _buttons.Children.Cast<ModifierButton>()];
        RunningModifier? own = running.Where(one => buttons.Any(button => button.Modifier.Id == one.Modifier.Id)).Cast<RunningModifier?>().FirstOrDefault();
        bool isAsking = buttons.Any(button => _sideline.IsBuying(slot, button.Modifier));
        // Only one modifier of each name can be on a card, since both would raise the same points. The others wait until it is over.
        bool isTaken = running.Any(one => one.Modifier.Name == _name);
        _running.Active = own is { TimeLeft: not null };
        if (own is { TimeLeft: not null } shown)
            _running.Text = DescribeRunning(shown);
        _waiting.Active = isAsking || own is { TimeLeft: null };
        _waitingText.Active = !isAsking;
        _buttons.Active = own is null && !isAsking;
        foreach (ModifierButton button in buttons)
            button.Interactable = !isTaken && _sideline.CanBuy(button.Modifier);
    }

    /// <summary>The effect and the time left, such as "+25%  4:10".</summary>
    public static TextData DescribeRunning(RunningModifier running) => TextData.Markup("[BONUS]  [TIME]")
        .With("[BONUS]", ModifiersDatas.GetModifierMultiplyTxt(running.Modifier.Abilities[0]))
        .With("[TIME]", TextData.Literal(running.TimeLeft));

    private ModifierButton MakeButton(ModifierConfig modifier) => new(modifier) { Press = () => Forget(Buy(modifier)) };

    private async Task Buy(ModifierConfig modifier)
    {
        if (await _sideline.Buy(_slot, modifier))
            this.PlaySfx(Sfx.ModifierOn);
    }
}
