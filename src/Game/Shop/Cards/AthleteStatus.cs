using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>Shows an injury or another reason why an athlete may not play; hidden when there is none.</summary>
internal sealed class AthleteStatus : Row
{
    private const float IconSize = 40;

    private readonly Icon _icon = new(default, Palette.TextDiamond2, IconSize);
    private readonly LocalizedText _text = new(TextStyle.Label, Palette.TextDiamond2);

    public AthleteStatus(CardValue card, IContentManager content)
    {
        Gap = 16;
        Children = [_icon, _text];
        Follow(content.CurrentWeekInfos, _ => Show(content.GetStatus(card.ZarnId)));
    }

    private void Show(InjuryStatus status)
    {
        Active = status != InjuryStatus.Active;
        StatusUiData look = PlayerStatusTypeMap.Statuses[status];
        (_icon.Kind, _text.TextData) = (look.StatusIcon, look.StatusName);
    }
}
