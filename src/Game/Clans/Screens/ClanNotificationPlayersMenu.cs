/*
 * Takes the list of new members once, in the constructor, fetches their profiles and makes a row
 * for each member. Only when the page is destroyed does it report a list as seen, and that list is
 * empty unless the rows were filled before.
 */
using Zarn.Accounts;
using Zarn.Online;

namespace Zarn.Clans.Screens;

/// <summary>The members who have joined since the captain last looked, for clubs that managers join without asking.</summary>
public sealed class ClanNotificationPlayersMenu : Page
{
    private const float RowsAt = 144, RowGap = 16, BelowRows = 56;

    private readonly ClanNewcomers _newcomers;
    /// <summary>
    /// Stays empty until the profiles have arrived, so a page that is closed earlier marks none of
    /// its members as seen.
    /// </summary>
    private IReadOnlyList<ClanMember> _seen = [];

    public ClanNotificationPlayersMenu(ClanServices services, ClanNewcomers newcomers)
    {
        _newcomers = newcomers;
        IReadOnlyList<ClanMember> members = newcomers.GetNewPlayers();
        Column rows = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Gap = RowGap, Padding = new Insets(0, 0, 0, BelowRows) };
        Children =
        [
            new ScreenBar(Texts.Club_Menu_NewMembers, Close),
            new Fetched<Dictionary<Guid, ProfileData>>(
                gone => services.FindManagers([.. members.Select(static member => member.ProfileId)], gone),
                found =>
                {
                    // The rows keep the order of the members. One whose profile wasn't found still
                    // gets a row, made with a null profile.
                    rows.Children = [.. members.Select(member => ClanMemberRequest.Make(services, member.ProfileId, found.GetValueOrDefault(member.ProfileId)))];
                    _seen = members;
                })
            {
                Place = Place.Fill(0, RowsAt, 0, 0),
                Content = new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [rows] } },
            },
            new ListEnd(),
        ];
    }

    protected override void OnDestroyed()
    {
        _newcomers.MarkSeen(_seen);
        base.OnDestroyed();
    }
}
