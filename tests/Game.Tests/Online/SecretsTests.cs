/*
 * Plays through guest play, linking an account, a purchase, two restarts and a failed login, and
 * collects the secrets on the way. At the end it searches the messages of the game's log and the
 * league's log for each of them.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Zarn.Game.Tests.Accounts;
using Zarn.Online.Sdk;

namespace Zarn.Game.Tests.Online;

public sealed partial class SecretsTests
{
    private const string Name = "tilda@example.com";
    private const string Receipt = "receipt-4711";

    [Fact]
    public void No_log_line_of_a_whole_session_holds_a_secret()
    {
        using OnlinePlay play = new();
        // Used as a set that can be filled from several threads; the values don't matter.
        ConcurrentDictionary<string, bool> secrets = new() { [Name] = true, [Device.Password] = true, [Receipt] = true };
        int tickets = secrets.Count;
        // Passes each answer on unchanged and only picks the tickets out of it.
        play.League.Disturbances.Rewrite("", answer =>
        {
            foreach (Match secret in Secret().Matches(answer))
                secrets[secret.Groups[1].Value] = true;
            return answer;
        });

        play.PlayAsGuest();
        Assert.True(play.Wait(play.Accounts.LinkAccount(Device.New(Name))).IsSuccess);
        StoreProduct product = play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PrimaryStore.RequestProducts())).Result![0];
        Assert.True(play.Wait(play.Online.RegisterAsyncRequest(play.Online.Services.PrimaryStore.RecordPurchase(product.Id, "order 1", Receipt))).IsSuccess);
        play.Until(() => play.Online.Get<Zarn.SportsData.Live.LiveDataManager>().Subjects.Count > 0);
        play.StartAgain();
        play.StartAgain(afterSigningOut: true);
        Assert.True(play.Wait(play.Accounts.ConnectToAccount(Device.Existing(Name) with { Password = "wrong" })).Failed);

        // At least four secrets must have come from answers, besides the three known from the
        // start. Otherwise the search below could pass just because the pattern found nothing.
        Assert.True(secrets.Count >= tickets + 4, string.Join('\n', secrets.Keys));
        Assert.DoesNotContain(play.Log.Entries.Select(entry => entry.Message).Concat(play.LeagueLog), line => secrets.Keys.Any(secret => line.Contains(secret, StringComparison.Ordinal)));
    }

    /// <summary>
    /// Group 1 is the value between the quotes. It needs at least one character, because an empty
    /// secret would be contained in every line.
    /// </summary>
    [GeneratedRegex("\"(?:Ticket|RememberMeTicket|Jwt)\":\"([^\"]+)\"", RegexOptions.IgnoreCase)]
    private static partial Regex Secret();
}
