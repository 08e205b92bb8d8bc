using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.UI.Overlays;

namespace Zarn.Accounts.Login;

/// <summary>Leads a guest to an account: <c>if (await AccountLinking.Start(accounts, this)) …</c></summary>
public static class AccountLinking
{
    /// <summary>
    /// True once the player belongs to an account. When that account has a player of its own, the popup asks which of the two to go on with.
    /// Until they have answered, and after every failure, the player stays the same guest.
    /// </summary>
    public static async Task<bool> Start(AccountService accounts, Element owner)
    {
        LinkOutcome outcome = default;
        SignInPopup panel = new(async account =>
        {
            OnlineAsyncResult<LinkOutcome> linked = await accounts.LinkAccount(account);
            outcome = linked.Result;
            return linked.Error;
        })
        {
            BeginsWithNew = true,
        };
        if (!await panel.Ask(owner))
            return false;
        return outcome == LinkOutcome.Linked || await Switch(accounts, owner);
    }

    private static async Task<bool> Switch(AccountService accounts, Element owner)
    {
        GenericModalPopup question = new GenericModalPopup(Texts.Link_Account_Title, Texts.Link_Account_Description, Texts.Link_Account_Action)
            .AddConfirmAction(Texts.Link_Account_Confirm)
            .AddCancelAction(Texts.Link_Account_StayGuest);
        if (!await question.Ask(owner))
        {
            accounts.CancelPendingLink();
            return false;
        }
        OnlineAsyncResult<Session> session;
        using (Waiting.Show())
            session = await accounts.AcceptPendingLink();
        if (session.IsSuccess)
            return true;
        accounts.CancelPendingLink();
        ErrorPopup.Show(session.Error, message: Texts.Login_Failed);
        return false;
    }
}
