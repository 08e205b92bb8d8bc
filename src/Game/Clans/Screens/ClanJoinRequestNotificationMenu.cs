/*
 * Keeps a page in step with two followed values of the club service: the club, which sets the free
 * places, and the pending requests, which set the rows. A new list of requests runs Show, which
 * fetches profiles if any are missing, then updates the rows through Fill and calls ShowPlaces
 * again. A row from ClanMemberRequest answers one request, while the two foot buttons answer all
 * pending ones through JoinRequestAnswers. The page closes itself when the list is empty or the
 * player is known not to be the captain.
 */
using Zarn.Accounts;
using Zarn.Clans.Invitations;
using Zarn.Online;

namespace Zarn.Clans.Screens;

/// <summary>The requests to join the captain's club, the latest first, and how many places are free. It closes after the last request.</summary>
public sealed class ClanJoinRequestNotificationMenu : Page
{
    private const float PlacesAt = 176, PlacesGap = 28, RowsAt = 344, RowGap = 16, Foot = 200, BelowRows = 56;

    private readonly ClanServices _services;
    private readonly LocalizedText _places = new(TextStyle.Hero), _placesName = new(TextStyle.Lead);
    private readonly Column _rows = new() { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Gap = RowGap, Padding = new Insets(0, 0, 0, BelowRows) };
    private readonly ScrollView _list;
    /// <summary>
    /// The profile is part of the key, so a request whose profile no longer compares equal, for
    /// example because it has just been found, gets a new row.
    /// </summary>
    private readonly Dictionary<(Guid Requester, ProfileData? Profile), ListRow> _shown = [];
    private readonly Element _waiting = new() { Place = Place.Fill(0, RowsAt, 0, Foot), Children = [Lamps.InRing()] };
    private readonly Button _acceptAll;
    private readonly FootButtons _all;
    private Dictionary<Guid, ProfileData> _profiles = [];

    public ClanJoinRequestNotificationMenu(ClanServices services)
    {
        _services = services;
        _acceptAll = new Button(Texts.Requests_AcceptAll, ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(JoinRequestAnswers.Accept(services, Requesters)) };
        _all = new FootButtons(new Button(Texts.Requests_DeclineAll, size: ButtonSize.Main) { Press = () => Forget(JoinRequestAnswers.Decline(services, Requesters)) }, _acceptAll) { Active = false };
        _list = new ScrollView { Place = Place.Fill(0, RowsAt, 0, Foot), Content = new Element { Place = Place.Top(), Children = [_rows] } };
        Children =
        [
            new ScreenBar(Texts.Club_Menu_JoinRequests, Close),
            new Element
            {
                Place = Place.TopCentre(PlacesAt, Stage.UsualCanvas.X),
                Children = [new Row { Place = Place.Top(0, margin: ListRow.SideMargin), Gap = PlacesGap, Across = Align.End, Children = [_places, _placesName] }],
            },
            _list,
            new ListEnd(),
            _waiting,
            _all,
        ];
        Follow(services.Clans.Clan, ShowPlaces);
        Follow(services.Clans.ClanPendingJoinRequests, requests => Forget(Show(requests)));
    }

    /// <summary>
    /// Read anew at each use, so a press on a foot button answers the requests pending at that
    /// moment, not those from when the page was made.
    /// </summary>
    private Guid[] Requesters => [.. _services.Clans.ClanPendingJoinRequests.Value.Select(static request => request.RequesterProfileId)];

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _services.JoinRequests.Keep(static _ => false);
    }

    /// <summary>Shows the free places. Closes the page when the player is no longer the captain.</summary>
    private void ShowPlaces(OwnClan own)
    {
        if (own.IsKnown && !_services.Clans.IsCaptain)
        {
            Close();
            return;
        }
        // With room for 30 and 28 members, 2 places are free. Without a club the count is 0, and a
        // club above the limit gives 0 instead of a negative number.
        int free = Math.Max(0, _services.Clans.MaxClanSize - (own.Clan?.Members.Count ?? 0));
        _places.TextData = NumberLocalizationHelper.FormatNumber(free);
        _placesName.TextData = Texts.Requests_PlacesFree(free);
        // Accepting all needs a place for each: with 2 free and 3 requests the button is disabled.
        // This depends on the requests as well as on the club, which is why Show calls this method
        // too.
        _acceptAll.Interactable = free >= Requesters.Length;
    }

    private async Task Show(IReadOnlyList<PendingJoinRequest> requests)
    {
        if (requests.Count == 0)
        {
            Close();
            return;
        }
        Guid[] requesters = Requesters;
        // One unknown requester is enough to read the profiles of all, because the result replaces
        // the whole dictionary.
        if (!requesters.All(_profiles.ContainsKey))
        {
            OnlineAsyncResult<Dictionary<Guid, ProfileData>> found = await _services.FindManagers(requesters, Gone);
            // A newer list may have come meanwhile, and its own call shows it.
            if (!Exists || !ReferenceEquals(requests, _services.Clans.ClanPendingJoinRequests.Value))
                return;
            // Without a result the earlier profiles stay, and a requester who has none still gets
            // a row, with a null profile.
            _profiles = found.Result ?? _profiles;
        }
        _waiting.Active = false;
        // Requesters A, B, C are shown as C, B, A. ToArray copies the present rows before Fill
        // changes the column.
        _list.KeepReading(_rows.Children.ToArray(), () => Fill([.. requesters.Reverse().Select(requester => (requester, _profiles.GetValueOrDefault(requester)))]));
        // A single request has its own buttons in its row, so those for all appear from two
        // requests on.
        _all.Active = requesters.Length > 1;
        ShowPlaces(_services.Clans.Clan.Value);
    }

    /// <summary>Updates the rows. Unchanged ones stay the same elements, so that a press that has just begun on them isn't lost.</summary>
    private void Fill(IReadOnlyList<(Guid Requester, ProfileData? Profile)> requests)
    {
        // ToArray finishes reading the keys before the loop removes from the same dictionary.
        foreach ((Guid, ProfileData?) gone in _shown.Keys.Except(requests).ToArray())
        {
            _shown[gone].Destroy();
            _shown.Remove(gone);
        }
        foreach ((Guid Requester, ProfileData? Profile) request in requests)
        {
            // When the list goes from A, B to B, C, the row of A has been destroyed above, that of
            // B is used again and only that of C is made.
            if (!_shown.TryGetValue(request, out ListRow? row))
                _shown[request] = row = ClanMemberRequest.MakeAsking(_services, request.Requester, request.Profile);
            _rows.Children.Add(row);
        }
    }
}
