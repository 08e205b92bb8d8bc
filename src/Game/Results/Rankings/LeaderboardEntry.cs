using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Avatars;

namespace Zarn.Results.Rankings;

/// <summary>A manager in a ranking. The list uses the same entry for one after another.</summary>
internal sealed class LeaderboardEntry : Element
{
    /// <summary>All are equally high.</summary>
    public const float RowHeight = 128;

    private readonly IOtherManagers _managers;
    private readonly PlaceRow _row;
    private LeaderBoardScore? _shown;

    /// <param name="managers">Who they are.</param>
    /// <param name="pressed">Told whom the player wants to know more about.</param>
    public LeaderboardEntry(IOtherManagers managers, Action<LeaderBoardScore> pressed)
    {
        _managers = managers;
        _row = new PlaceRow(hasPodium: true) { Place = Place.Fill(), LeadsOn = true, Press = () => pressed(_shown!) };
        Children = [_row];
    }

    /// <summary>Shows a manager; nobody as long as the league hasn't told who it is.</summary>
    public void Show(LeaderBoardScore? manager)
    {
        _row.Active = manager is not null;
        if (manager is null || manager == _shown)
            return;
        _shown = manager;
        _row.Rank = manager.Position;
        _row.Points = EventTexts.Points(manager.Score);
        _row.Avatar = PlayerAvatar.Of(manager);
        _row.Title = manager.NameText;
        _row.Detail = _managers.GetLevelText(manager);
        _row.IsOwn = _managers.IsSelf(manager.PlayerId);
        _row.Pennant = _managers.GetPennant(manager.PlayerId);
    }
}
