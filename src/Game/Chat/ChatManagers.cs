using Zarn.Accounts;
using Zarn.Clans;
using Zarn.Online;

namespace Zarn.Chat;

/// <summary>The manager of the club's chat, made with what it needs.</summary>
internal sealed class ChatManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, ClansManagers clans)
{
    public IChatManager Chat { get; } = online.Add(new ChatManager(online, basics.Switches, clans.Clans, accounts.Profiles, accounts.Sanctions));
}
