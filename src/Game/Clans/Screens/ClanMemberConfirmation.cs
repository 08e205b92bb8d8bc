/*
 * Asks the captain to confirm an action on members chosen earlier, and carries it out through the
 * club service. The rows are made once; Mark then compares them with each new state of the club,
 * so that StillThere yields only the members who haven't left. ShowConfirm sets the button from
 * that and from the actions still on their way. A press runs Carry, which calls Remove or
 * HandOver, answers true on success and otherwise brings the page up to date through Mark. While
 * Carry waits, _isBusy holds off a second press and Mark.
 */
using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.UI.Avatars;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>
/// Shows the captain the chosen members once more, then removes them or hands the club over. Returns whether that was done. Members who leave
/// meanwhile are marked and skipped.
/// </summary>
public sealed class ClanMemberConfirmation : Page<bool>
{
    private const float HintAt = 144, RowsAt = 264, RowGap = 16, Foot = 200, BelowRows = 56;

    private readonly ClanServices _services;
    private readonly MemberChoice _purpose;
    private readonly Dictionary<Guid, PlaceRow> _rows;
    private readonly ScreenBar _bar;
    private readonly Button _confirm;
    private readonly FootButtons _foot;
    private bool _isBusy;

    public ClanMemberConfirmation(ClanServices services, MemberChoice purpose, IReadOnlyList<Guid> chosen, IReadOnlyDictionary<Guid, ProfileData> profiles)
    {
        (_services, _purpose) = (services, purpose);
        // Without a club the rows are built against an empty one, so the constructor needn't
        // handle null.
        ClanData clan = services.Clans.Clan.Value.Clan ?? new ClanData();
        bool removes = purpose == MemberChoice.Remove;
        // For a handover each row gets a copy of the club with that member as owner, so it already
        // bears the captain's mark; the service's own club isn't changed. Ranks are the positions
        // among the chosen, from 1. The chosen ids must be distinct, as ToDictionary throws on a
        // repeated key.
        _rows = chosen.Select((member, index) => (member, row: MakeRow(services, removes ? clan : clan with { OwnerId = member }, member, profiles, index + 1)))
            .ToDictionary(static one => one.member, static one => one.row);
        _bar = new ScreenBar(removes ? Texts.Club_Remove_Question(chosen.Count) : Texts.Club_Menu_HandOver, Close);
        _confirm = new Button(default, removes ? ButtonKind.Destructive : ButtonKind.Primary, ButtonSize.Main) { Press = () => Forget(Carry()) };
        _foot = new FootButtons(new Button(Texts.Popup_Cancel, size: ButtonSize.Main) { Press = Close }, _confirm);
        Children =
        [
            _bar,
            new Element
            {
                Place = Place.TopCentre(HintAt, Stage.UsualCanvas.X),
                Children =
                [
                    new LocalizedText(removes ? Texts.Club_Remove_Consequence : purpose == MemberChoice.HandOverAndLeave ? Texts.Leave_Club_Description : default, TextStyle.Body, Palette.TextDiamond2)
                    {
                        Place = Place.Top(0, margin: ListRow.SideMargin),
                        MaxLines = 2,
                    },
                ],
            },
            new ScrollView
            {
                Place = Place.Fill(0, RowsAt, 0, Foot),
                Content = new Element
                {
                    Place = Place.Top(),
                    Children = [new Column { Place = Place.TopCentre(0, Stage.UsualCanvas.X), Gap = RowGap, Padding = new Insets(0, 0, 0, BelowRows), Children = [.. chosen.Select(member => _rows[member])] }],
                },
            },
            new ListEnd(),
            _foot,
        ];
        Follow(services.Clans.Clan, Mark);
        Follow(services.Clans.OnTheirWay, _ => ShowConfirm());
    }

    /// <summary>
    /// Evaluated lazily, so each use reads HasLeft again. Carry copies the result for Remove, which
    /// thus works on the members present at the press.
    /// </summary>
    private IEnumerable<Guid> StillThere => _rows.Where(static one => !one.Value.HasLeft).Select(static one => one.Key);

    /// <summary>The row of a member, here and on the page before, where a press chooses it.</summary>
    internal static PlaceRow MakeRow(ClanServices services, ClanData clan, Guid member, IReadOnlyDictionary<Guid, ProfileData> profiles, int rank, Action? press = null)
    {
        ProfileData? profile = profiles.GetValueOrDefault(member);
        PlaceRow row = ClanMemberEntry.Make(services, clan, member, profile, rank, press: press);
        row.Detail = Texts.Level_Level(ClanMemberEntry.GetLevel(services, member, profile));
        // A row without a press belongs to this page, where all are chosen. With one it starts
        // unticked, and ClanMemberSelection sets the tick.
        row.IsTicked = press is null;
        return row;
    }

    private void Mark(OwnClan own)
    {
        // While Carry runs, members it has just removed would be marked as having left, and after
        // a handover the player is no longer the captain, which would close the page before Carry
        // can answer.
        if (_isBusy || !own.IsKnown)
            return;
        // The lines below rely on a captain having a club, as they read own.Clan without a check.
        if (!_services.Clans.IsCaptain)
        {
            Close();
            return;
        }
        // The flag is set both ways, so a member who has come back counts again.
        foreach ((Guid member, PlaceRow row) in _rows)
            row.HasLeft = !own.Clan!.Members.Exists(one => one.ProfileId == member);
        int members = StillThere.Count();
        _foot.Notice = members > 0 ? default : WhyNot(own.Clan!);
        // With 3 chosen and 1 gone the title asks about 2. At 0 it keeps its last number, and the
        // notice at the foot gives the reason instead.
        if (_purpose == MemberChoice.Remove && members > 0)
            _bar.Title = Texts.Club_Remove_Question(members);
        ShowConfirm();
    }

    /// <summary>Disables the button while an earlier action on these members is still running.</summary>
    private void ShowConfirm()
    {
        // One chosen member with an action on its way blocks the button for all of them.
        bool isOnItsWay = _rows.Keys.Any(_services.Clans.OnTheirWay.Value.Contains);
        _confirm.Text = isOnItsWay ? Texts.OnItsWay : _purpose == MemberChoice.Remove ? Texts.Club_Remove : Texts.Club_HandOver;
        // Requiring somebody who is still there also matters to Carry, where First throws on an
        // empty sequence.
        _confirm.Interactable = !isOnItsWay && StillThere.Any();
    }

    /// <summary>The text when none of the chosen members is left in the club.</summary>
    private TextData WhyNot(ClanData clan) => _purpose switch
    {
        MemberChoice.Remove => _rows.Count == 1 ? Texts.Drop_SingleManagerOut : Texts.Drop_NoMoreInClub,
        _ => clan.Members.Count > 1 ? Texts.Club_Abdication_SelectAnother : Texts.Club_Abdication_NoMoreManager,
    };

    private async Task Carry()
    {
        if (_isBusy)
            return;
        _isBusy = true;
        bool isDone = _purpose == MemberChoice.Remove ? await Remove([.. StillThere]) : await HandOver(StillThere.First());
        // Has to be cleared before Mark is called below, which does nothing while it is set. Mark
        // then catches up on changes to the club that it skipped during the wait.
        _isBusy = false;
        // The page may have been closed during the wait. The action has run all the same, but
        // there is no page left to answer or update.
        if (!Exists)
            return;
        if (isDone)
            Answer(true);
        else
            Mark(_services.Clans.Clan.Value);
    }

    /// <summary>Removes the members one by one. For those who had left already it only says so.</summary>
    private async Task<bool> Remove(IReadOnlyList<Guid> members)
    {
        int left = 0;
        foreach (Guid member in members)
        {
            OnlineAsyncResult<OwnClan> removed = await ClanDeeds.Begin(_services.Clans.KickMember(member));
            if (removed.IsSuccess)
                continue;
            // A member who isn't in the club any more counts as removed. Any other error ends the
            // run: if the second of three fails, the first is out, the third isn't tried, and
            // false keeps the page open.
            if (removed.Error.PlatformSpecificCode != ErrorDetails.NotGroupMember)
            {
                ErrorPopup.Show(removed.Error);
                return false;
            }
            left++;
        }
        // Comes after the whole run, so several who had left give one popup: 1 of 3 gets the text
        // for a single manager, 2 of 3 the other one.
        if (left > 0)
            new GenericModalPopup(Texts.Club_AlreadyLeft, left == 1 ? Texts.Drop_SingleManagerOut : Texts.Drop_NoMoreInClub).AddConfirmAction(Texts.Popup_Ok).Open();
        return true;
    }

    /// <summary>Makes a member the captain. Only if that works does the player leave the club, if they wanted to.</summary>
    private async Task<bool> HandOver(Guid successor)
    {
        // Null counts as failure here, and returning at once keeps a captain without a successor
        // in the club.
        if (await ClanDeeds.Carry(_services.Clans.ChangeOwner(successor)) is null)
            return false;
        if (_purpose == MemberChoice.HandOverAndLeave)
            await ClanDeeds.Carry(_services.Clans.LeaveClan());
        // Reports the handover alone; the result of leaving doesn't change it.
        return true;
    }
}
