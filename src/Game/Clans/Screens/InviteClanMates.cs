/*
 * Lets the captain look up a manager by name and send an invitation, and shows a club code that
 * can be copied. Check runs when the name changes and decides whether the send button reacts; Send
 * then finds the manager and invites the id it got. Apart from that, ReadCode runs when the page
 * is enabled and hands its result to ShowCode, which fills the code panel and offers MakeCode,
 * another read or the copy button. Both paths report failures in the one error line of the name
 * field. They wait for answers, so they check Exists before they touch the page again.
 */
using Material.Icons;
using Zarn.Localisation;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Clans.Screens;

/// <summary>The page on which the captain invites managers by name, or copies a code for them.</summary>
public sealed class InviteClanMates : Page
{
    private const float NameAt = 160, NameGap = 24, ButtonGap = 16, CodeAt = 440, StoresAt = 1016, LetterGap = 17, CodeGap = 44;

    private static readonly TextStyle _codeStyle = TextStyle.Hero with { Size = 216 };

    private readonly ClanServices _services;
    private readonly TextField _name = new();
    private readonly FormField _field;
    private readonly Button _send;
    private readonly Panel _code = new() { Place = Place.Top(CodeAt, margin: ListRow.SideMargin), Gap = CodeGap };

    public InviteClanMates(ClanServices services)
    {
        _services = services;
        _field = new FormField(_name) { Grow = 1 };
        // Starts switched off because the field is still empty; Check switches it on once there is
        // a usable name.
        _send = new Button(Texts.Button_Send, ButtonKind.Primary, icon: MaterialIconKind.Send) { Height = TextField.FieldHeight, Interactable = false, Press = () => Forget(Send()) };
        _name.Changed += Check;
        _name.Submitted += _ =>
        {
            // Submitting from the field goes through the button's own click, so it obeys the same
            // state. If the button does not react, the focus returns to the field.
            if (_send.Reacts)
                _send.Click();
            else
                _name.Focus();
        };
        Children =
        [
            new ScreenBar(Texts.Club_Menu_Invite, Close),
            new Element
            {
                Place = Place.FillCentre(Stage.UsualCanvas.X),
                Children =
                [
                    new Column
                    {
                        Place = Place.Top(NameAt, margin: ListRow.SideMargin),
                        Gap = NameGap,
                        Children =
                        [
                            new LocalizedText(Texts.Invite_ManagersName, TextStyle.Label, Palette.TextDiamond3),
                            new Row { Gap = ButtonGap, Across = Align.Start, Children = [_field, _send] },
                        ],
                    },
                    _code,
                    new StoreLinks(services.Stores) { Place = Place.Top(StoresAt, margin: ListRow.SideMargin) },
                ],
            },
        ];
        // Closes when the player is no longer the captain.
        Follow(services.Clans.Clan, own =>
        {
            // Waits until the own club is known, since before that a missing captaincy would close
            // the page too early.
            if (own.IsKnown && !services.Clans.IsCaptain)
                Close();
        });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Reads the code again each time the page is enabled, not just once when it is built.
        Forget(ReadCode());
    }

    private void Check(string name)
    {
        bool isValid = TextValidator.IsTextValid(_name);
        _field.Error = isValid ? default : Texts.Error_Unsupported_Characters;
        // An empty or blank name can pass the character check, so it shows no error there, but it
        // still cannot be sent.
        _send.Interactable = isValid && !string.IsNullOrWhiteSpace(name);
    }

    /// <summary>Invites the manager with this name. After a failure the name stays in the field.</summary>
    private async Task Send()
    {
        string name = _name.Text.Trim();
        OnlineAsyncResult<Guid> found;
        using (Waiting.Show())
            found = await _services.FindManagerByName(name, Gone);
        // The page may have been closed during the lookup. In that case no invitation is sent.
        if (!Exists)
            return;
        if (found.Failed)
        {
            // Only an error that counts as silence gets its own text; other failures are reported
            // as a manager who was not found.
            _field.Error = found.Error.IsSilence ? ErrorTexts.GetErrorCodeDescription(found.Error) : Texts.Error_ClubCodeCantFindUser;
            return;
        }
        OnlineAsyncResult<OwnClan> sent = await ClanDeeds.Begin(_services.Clans.SendInvitation(found.Result));
        // The toast comes before the check on Exists, so the player hears of a sent invitation
        // even after leaving the page.
        if (sent.IsSuccess)
            new Toast(Texts.Invite_Sent, TextData.Literal(name)).Show();
        if (!Exists)
            return;
        if (sent.IsSuccess)
            _name.Text = "";
        else
            _field.Error = ErrorTexts.GetErrorCodeDescription(sent.Error);
    }

    private async Task ReadCode()
    {
        _field.Error = default;
        // Replaces the old code and its buttons while the answer is awaited.
        _code.Children = [Lamps.InRow()];
        ShowCode(await _services.Clans.RetrieveClanCode(Gone));
    }

    private async Task MakeCode()
    {
        OnlineAsyncResult<ClanCode> made;
        using (Waiting.Show())
            made = await _services.Clans.GenerateClanCode();
        // ShowCode checks Exists itself; the failure branch has to do so here.
        if (made.IsSuccess)
            ShowCode(made);
        else if (Exists)
            _field.Error = ErrorTexts.GetErrorCodeDescription(made.Error);
    }

    /// <summary>Shows the code. A new one is offered only when the club has none; after a failure the player can try to read it again.</summary>
    private void ShowCode(OnlineAsyncResult<ClanCode> read)
    {
        if (!Exists)
            return;
        Row heading = new() { Gap = ButtonGap, Children = [new LocalizedText(Texts.Invite_ClubCode, TextStyle.Lead) { Grow = 1 }] };
        if (read.Failed)
        {
            // A club without a code is an expected case: it shows no error and offers to make one.
            // Any other failure shows its text and a button that reads again.
            bool hasNone = read.Error.PlatformSpecificCode == (int)CustomErrorClanCode.ClanCodeNotFound;
            if (!hasNone)
                _field.Error = ErrorTexts.GetErrorCodeDescription(read.Error);
            _code.Children = [heading, hasNone ? new Button(Texts.Invite_MakeACode) { Press = () => Forget(MakeCode()) } : new Button(Texts.Button_TryAgain) { Press = () => Forget(ReadCode()) }];
            return;
        }
        ClanCode code = read.Result;
        // A code whose expiry is not in the future is still shown, but without clock and
        // countdown.
        if (code.ExpiresAt > TimeUtils.ServerTime())
        {
            // The code may still be valid if the local clock is wrong, so the league is asked again.
            Countdown left = new(code.ExpiresAt);
            left.Over += () => Forget(ReadCode());
            heading.Children.Add(new Icon(MaterialIconKind.ClockOutline, Palette.TextDiamond3, 40));
            heading.Children.Add(left);
        }
        // Each character becomes a text of its own, so that LetterGap can space them: "AB12" gives
        // four. The copy button uses the whole string, without gaps.
        _code.Children =
        [
            heading,
            new Row { Along = Align.Centre, Gap = LetterGap, Children = [.. code.Code.Select(static letter => new LocalizedText(TextData.Literal($"{letter}"), _codeStyle))] },
            new Button(Texts.Invite_CopyCode, icon: MaterialIconKind.ContentCopy) { Press = () => Copy(code.Code) },
        ];
    }

    /// <summary>Copies a code or an address to the clipboard.</summary>
    internal static void Copy(string text)
    {
        Stage.Current.Window.Clipboard = text;
        new Toast(Texts.Account_Copied, TextData.Literal(text)).Show();
    }
}
