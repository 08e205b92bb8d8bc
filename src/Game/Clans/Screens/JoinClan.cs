using Material.Icons;
using Zarn.Clans.Invitations;
using Zarn.Online;
using Zarn.UI.Fields;
using Zarn.UI.Tabs;

namespace Zarn.Clans.Screens;

/// <summary>Clubs to join, a page at a time, and the one whose captain the player waits for.</summary>
public sealed class JoinClan : Page
{
    /// <summary>As many as stand below each other.</summary>
    public const int PageSize = 6;

    private const int MostLetters = 15;
    private const float SearchAt = 144, SearchGap = 24, BlockGap = 40, EntryGap = 24, Foot = 200, BelowEntries = 56, LightRoom = 16;

    /// <summary>Nobody wants to see what is found for every letter.</summary>
    private static readonly TimeSpan _typing = TimeSpan.FromSeconds(0.3);

    private readonly ClanServices _services;
    private readonly Column _requested = new() { Active = false };
    private readonly Column _entries = new() { Place = Place.Top(), Padding = new Insets(ListRow.SideMargin, LightRoom, ListRow.SideMargin, BelowEntries), Gap = EntryGap };
    private readonly FilterChips _filter = new((TextData[])[Texts.Club_All, Texts.Club_Public_Label, Texts.Club_Private_Label]) { Padding = 0 };
    private readonly TextField _name = new(Texts.Club_Name) { Icon = MaterialIconKind.Magnify, MaxLength = MostLetters };
    private readonly FormField _search;
    private readonly Fetched<List<ClanBase>> _found;
    private List<ClanBase> _results = [];
    private ClanBase? _requestedClan;
    private Wanted _wanted = new(1, "", null);
    private Routine? _searching;

    /// <summary>Shows all clubs first.</summary>
    public JoinClan(ClanServices services)
    {
        _services = services;
        _search = new FormField(_name);
        _name.Changed += SetSearchClanName;
        _filter.Chosen += FilterByStatus;
        _found = new Fetched<List<ClanBase>>(Search, Show)
        {
            Grow = 1,
            Content = new Element { Place = Place.Fill(), Children = [new ScrollView { Place = Place.Fill(-ListRow.SideMargin, -LightRoom, -ListRow.SideMargin, 0), Content = _entries }, new ListEnd()] },
            Nothing = new EmptyState(MaterialIconKind.AccountGroup, Texts.Club_NoneFound, new Button(Texts.Club_ShowAll, size: ButtonSize.Small) { Press = ShowAll }),
        };
        Children =
        [
            new ScreenBar(Texts.Club_Find, Close),
            new Element
            {
                Place = Place.Fill(0, SearchAt, 0, Foot),
                Children =
                [
                    new Column
                    {
                        Place = Place.FillCentre(Stage.UsualCanvas.X - 2 * ListRow.SideMargin),
                        Gap = BlockGap,
                        Children = [new Column { Gap = SearchGap, Children = [_search, _filter] }, _requested, _found],
                    },
                ],
            },
            new FootButtons(new Button(Texts.Club_ShowOthers, size: ButtonSize.Main, icon: MaterialIconKind.Refresh) { Press = RefreshPage }),
        ];
        Follow(services.Clans.Clan, LeaveOnceJoined);
        Follow(services.Clans.ProfilePendingJoinRequests, requests => Forget(ShowRequested(requests)));
    }

    /// <summary>A captain may have let the player in meanwhile.</summary>
    private void LeaveOnceJoined(OwnClan own)
    {
        if (own.IsMember)
            Close();
    }

    /// <summary>Searches by name from the first page on.</summary>
    private void SetSearchClanName(string name)
    {
        _search.Error = TextValidator.IsTextValid(_name) ? default : Texts.Error_Unsupported_Characters;
        _wanted = _wanted with { Page = 1, Name = name.Trim() };
        _searching?.Stop();
        _searching = After(_typing, _found.Renew);
    }

    private void FilterByStatus(int filter) => Want(_wanted with { Page = 1, Privacy = filter switch { 1 => ClanPrivacyType.Public, 2 => ClanPrivacyType.Private, _ => null } });

    /// <summary>Shows the next clubs; after the last ones it begins again.</summary>
    private void RefreshPage() => Want(_wanted with { Page = _results.Count < PageSize ? 1 : _wanted.Page + 1 });

    private void ShowAll()
    {
        _name.SetTextSilently("");
        _search.Error = default;
        _filter.OnSwapToMenu(0);
        Want(new Wanted(1, "", null));
    }

    private void Want(Wanted wanted)
    {
        _wanted = wanted;
        _found.Refresh();
    }

    /// <summary>Brings what is wanted in the end, although the player has changed it while the league was searching.</summary>
    private async Task<OnlineAsyncResult<List<ClanBase>>> Search(CancellationToken gone)
    {
        while (true)
        {
            Wanted asked = _wanted;
            OnlineAsyncResult<List<ClanBase>> found = await _services.Clans.SearchClans(asked.Page, PageSize, asked.Name, asked.Privacy, gone);
            if (gone.IsCancellationRequested)
                return found;
            // The page before was the last one, although it was full.
            if (asked == _wanted && asked.Page > 1 && found.Result is { Count: 0 })
                _wanted = asked with { Page = 1 };
            if (asked == _wanted)
                return found;
        }
    }

    private bool Show(List<ClanBase> found)
    {
        _results = found;
        return Fill();
    }

    /// <summary>The club that the player waits for stands above the others, not among them.</summary>
    private bool Fill()
    {
        HashSet<Guid> asked = [.. _services.Clans.ProfilePendingJoinRequests.Value.Select(static request => request.GroupId)];
        ClanBase[] others = [.. _results.Where(clan => clan.Id != _requestedClan?.Id)];
        _entries.Children = [.. others.Select(clan => new ClanListEntry(clan, _services.Clans.MaxClanSize, asked.Contains(clan.Id)) { Press = () => Forget(Look(clan)) })];
        return _results.Count > 0;
    }

    /// <summary>Whatever was seen there, the list knows it then.</summary>
    private async Task Look(ClanBase clan)
    {
        await Pages.Open(new ClanDetails(_services, clan));
        if (Exists)
            _found.Renew();
    }

    private async Task ShowRequested(IReadOnlyList<PendingJoinRequest> requests)
    {
        Guid? wanted = requests is [var request, ..] ? request.GroupId : null;
        // It needn't be among those that were found.
        ClanBase? clan = wanted is { } id ? _results.FirstOrDefault(one => one.Id == id) ?? (await _services.Clans.GetClanById(id, Gone)).Result : null;
        if (!Exists || !ReferenceEquals(requests, _services.Clans.ProfilePendingJoinRequests.Value))
            return;
        _requestedClan = clan;
        _requested.Children = clan is null ? null : [new ClanApprovalPending(_services, clan)];
        _requested.Active = clan is not null;
        if (_results.Count > 0)
            _found.ShowKnown(Fill());
    }

    private readonly record struct Wanted(int Page, string Name, ClanPrivacyType? Privacy);
}
