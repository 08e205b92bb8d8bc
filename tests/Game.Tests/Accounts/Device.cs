using Zarn.Accounts;
using Zarn.Game.Tests.Online;
using Zarn.Online;

namespace Zarn.Game.Tests.Accounts;

/// <summary>The player's actions with accounts on one device.</summary>
internal static class Device
{
    public const string Password = "late4thdown";

    extension(OnlinePlay play)
    {
        public AccountService Accounts => play.Online.Get<AccountService>();

        public ProfileManager Profiles => play.Online.Get<ProfileManager>();

        public SessionService Sessions => play.Online.Get<SessionService>();

        /// <summary>Presses "Play as guest", and goes on to the main menu.</summary>
        public Guid PlayAsGuest()
        {
            Assert.True(play.Wait(play.Accounts.ConnectAsGuest()).IsSuccess);
            return play.EnterMenu();
        }

        /// <summary>Starts the game again. Returns the player who is signed in automatically, if there is one.</summary>
        /// <param name="afterSigningOut">Whether the player signs out before he closes the game.</param>
        /// <param name="meanwhile">What happens to the device's files while the game is closed.</param>
        public Guid? StartAgain(bool afterSigningOut = false, Action? meanwhile = null)
        {
            play.Wait(play.Online.Logout(keepAccount: !afterSigningOut));
            play.Online.Shutdown();
            meanwhile?.Invoke();
            play.Begin();
            return play.Wait(play.Accounts.TryAutoLogin()) is { IsSuccess: true } ? play.EnterMenu() : null;
        }

        public Guid EnterMenu()
        {
            play.Online.PostLogin();
            play.OpenMenu();
            return play.Online.ProfileId;
        }
    }

    public static AccountCredentials Existing(string name) => new(name, Password, Create: false);

    public static AccountCredentials New(string name) => new(name, Password, Create: true);

    /// <summary>Creates an account with its own player on another device.</summary>
    public static Guid MakeAccount(this OnlinePlay play, string name)
    {
        using OtherDevice other = new(play.League.Address);
        return play.Wait(other.SignIn(New(name))).ProfileId;
    }
}
