using Zarn.Accounts;
using Zarn.Clans;
using Zarn.Online;

namespace Zarn.Chat;

/// <summary>What brings the player's club to talk, with what it needs.</summary>
internal sealed class ChatManagers(OnlineSDK online, BasicManagers basics, AccountsManagers accounts, ClansManagers clans)
{
    public IChatManager Chat { get; } = online.Add(new ChatManager(online, basics.Switches, clans.Clans, accounts.Profiles, accounts.Sanctions));
}
