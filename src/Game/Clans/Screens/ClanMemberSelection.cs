using Material.Icons;
using Zarn.Accounts;
using Zarn.Online;
using Zarn.UI.Avatars;

namespace Zarn.Clans.Screens;

/// <summary>Why the captain chooses members.</summary>
public enum MemberChoice
{
    /// <summary>To remove them.</summary>
    Remove,

    /// <summary>To make one of them the captain.</summary>
    HandOver,

    /// <summary>To make one of them the captain, and then leave the club.</summary>
    HandOverAndLeave,
}

/// <summary>Lets the captain choose among the other members, sorted by their points for the chest.</summary>
public sealed class ClanMemberSelection : Page
{
    private const float HintAt = 144, RowsAt = 216, RowGap = 16, Foot = 200, BelowRows = 56;

    private readonly ClanServices _services;
    private readonly MemberChoice _purpose;
    private readonly Column _rows = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Gap = RowGap, Padding = new Insets(0, 0, 0, BelowRows) };
    private readonly Button _next;
    private readonly Fetched<Dictionary<Guid, ProfileData>> _found;
    private readonly List<Guid> _chosen = [];
    private Dictionary<Guid, ProfileData>? _profiles;

    public ClanMemberSelection(ClanServices services, MemberChoice purpose)
    {
        (_services, _purpose) = (services, purpose);
        _next = new Button(Texts.Button_Next, ButtonKind.Primary, ButtonSize.Main) { Interactable = false, Press = () => Forget(Confirm()) };
        _found = new Fetched<Dictionary<Guid, ProfileData>>(
            gone => services.FindManagers([.. services.Clans.SortMembersByScore().Select(static member => member.ProfileId)], gone),
            found =>
            {
                _profiles = found;
                return ShowRows();
            })
        {
            Place = Place.Fill(0, RowsAt, 0, Foot),
            Content = new ScrollView { Place = Place.Fill(), Content = new Element { Place = Place.Top(), Children = [_rows] } },
            Nothing = new EmptyState(MaterialIconKind.AccountGroup, Texts.Club_Abdication_NoMoreManager),
        };
        Children =
        [
            new ScreenBar(purpose == MemberChoice.Remove ? Texts.Club_Menu_RemoveMembers : Texts.Club_Menu_HandOver, Close),
            new Element
            {
                Place = Place.TopCentre(HintAt, Stage.UsualCanvas.X),
                Children =
                [
                    new LocalizedText(purpose switch
                    {
                        MemberChoice.Remove => Texts.Club_Remove_Description,
                        MemberChoice.HandOver => Texts.Club_Abdication_Description,
                        _ => Texts.Club_Abdication_Leave_Description,
                    }, TextStyle.Body, Palette.TextDiamond2) { Place = Place.Top(0, margin: ListRow.SideMargin) },
                ],
            },
            _found,
            new ListEnd(),
            new FootButtons(_next),
        ];
        Follow(services.Clans.Clan, own =>
        {
            // Closes when the player is no longer the captain, or no member is left to remove. A captain who wants to leave is told that
            // nobody else is there.
            if (own.IsKnown && (!services.Clans.IsCaptain || (purpose == MemberChoice.Remove && own.Clan!.Members.Count < 2)))
                Close();
            else if (_profiles is not null)
                ShowMembers(own);
        });
    }

    private void ShowMembers(OwnClan own)
    {
        _found.ShowKnown(ShowRows());
        // The profile of a new member is missing, so all are read anew.
        if (own.Clan?.Members.TrueForAll(member => _profiles!.ContainsKey(member.ProfileId)) == false)
            _found.Renew();
    }

    /// <summary>Shows the members. False when there are none.</summary>
    private bool ShowRows()
    {
        if (_services.Clans.Clan.Value.Clan is not { } clan)
            return false;
        ClanMember[] members = [.. _services.Clans.SortMembersByScore().Where(member => member.ProfileId != clan.OwnerId)];
        _chosen.RemoveAll(chosen => !members.Any(member => member.ProfileId == chosen));
        _next.Interactable = _chosen.Count > 0;
        _rows.Children = [.. members.Select((member, index) =>
        {
            PlaceRow row = ClanMemberConfirmation.MakeRow(_services, clan, member.ProfileId, _profiles!, index + 1, () => Choose(member.ProfileId));
            row.Points = NumberLocalizationHelper.FormatNumber(member.ChestScore, 2);
            row.IsTicked = _chosen.Contains(member.ProfileId);
            return row;
        })];
        return members.Length > 0;
    }

    private void Choose(Guid member)
    {
        // There is one successor, and pressing him again doesn't take him back.
        if (_purpose != MemberChoice.Remove)
            _chosen.Clear();
        if (!_chosen.Remove(member))
            _chosen.Add(member);
        ShowRows();
    }

    private async Task Confirm()
    {
        if (await Pages.Open(new ClanMemberConfirmation(_services, _purpose, [.. _chosen], _profiles!)) && Exists)
            Close();
    }
}
