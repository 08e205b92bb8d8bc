using System.Globalization;
using Zarn.EventScreens;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Avatars;

namespace Zarn.Results.Rankings;

/// <summary>The row of a manager in a ranking. The list reuses it for others.</summary>
internal sealed class LeaderboardEntry : Element
{
    /// <summary>The height of every row.</summary>
    public const float RowHeight = 128;

    private readonly IOtherManagers _managers;
    private readonly Func<LeaderBoardScore, float> _getPoints;
    private readonly PlaceRow _row;
    private LeaderBoardScore? _shown;

    /// <param name="managers">Knows the managers.</param>
    /// <param name="getPoints">A manager's points, which may be newer than the ranking.</param>
    /// <param name="pressed">Called with the manager whose row was pressed.</param>
    public LeaderboardEntry(IOtherManagers managers, Func<LeaderBoardScore, float> getPoints, Action<LeaderBoardScore> pressed)
    {
        (_managers, _getPoints) = (managers, getPoints);
        _row = new PlaceRow(hasPodium: true) { Place = Place.Fill(), LeadsOn = true, Press = () => pressed(_shown!) };
        Children = [_row];
    }

    /// <summary>Tells in the debugger whom the row shows.</summary>
    public override string ToString()
    {
        LeaderBoardScore? manager = _row.Active ? _shown : null;
        return string.Create(CultureInfo.InvariantCulture, $"{Name} - {manager?.PlayerName ?? "NULL"} - {manager?.Score ?? 0} - {manager?.Position ?? 0}");
    }

    /// <summary>Shows a manager; null for an empty row while it is loading.</summary>
    public void Show(LeaderBoardScore? manager)
    {
        _row.Active = manager is not null;
        if (manager is not null)
            _row.Points = EventTexts.Points(_getPoints(manager));
        // Not by equality: a row is equal to its older self even when the manager's name, level or picture came only now.
        if (manager is null || ReferenceEquals(manager, _shown))
            return;
        _shown = manager;
        _row.Rank = manager.Position;
        _row.Avatar = PlayerAvatar.Of(manager);
        _row.Title = manager.NameText;
        _row.Detail = _managers.GetLevelText(manager);
        _row.IsOwn = _managers.IsSelf(manager.PlayerId);
        _row.Pennant = _managers.GetPennant(manager.PlayerId);
    }
}
