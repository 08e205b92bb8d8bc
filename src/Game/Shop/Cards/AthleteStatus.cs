using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.Store;
using Zarn.Store.Cards;

namespace Zarn.Shop.Cards;

/// <summary>Shows an injury or another reason why an athlete may not play; empty when there is none.</summary>
internal sealed class AthleteStatus : Row
{
    private const float IconSize = 40;

    public AthleteStatus(CardValue card, IContentManager content)
    {
        Gap = 16;
        Follow(content.CurrentWeekInfos, _ => Show(content.GetStatus(card.ZarnId)));
    }

    private void Show(InjuryStatus status)
    {
        StatusUiData look = PlayerStatusTypeMap.Statuses[status];
        Children = status == InjuryStatus.Active
            ? []
            : [new Icon(look.StatusIcon, Palette.TextDiamond2, IconSize), new LocalizedText(look.StatusName, TextStyle.Label, Palette.TextDiamond2)];
    }
}
