/*
 * Supplies what MailArea leaves open for letters: the shipped ones, the list routes and the form
 * in which a letter is told. The lists go through Inbox, which leaves out letters outside their
 * period, while the shared routes for a single letter search Everything and reach those too.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Zarn.League.Accounts;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>The players' inbox. Each player finds a welcome in it.</summary>
internal sealed class LettersArea(LeagueClock clock, LeagueOptions options) : MailArea<Letter, LetterState>("message", options)
{
    /// <summary>
    /// Read at first use and then kept, so a changed letters.json needs a restart.
    /// </summary>
    private readonly Lazy<Letter[]> _shipped = new(() =>
        JsonSerializer.Deserialize<Letter[]>(File.ReadAllBytes(Path.Combine(options.Content, "letters.json")), Json.Options)!);

    /// <summary>The letters that come with the league, dated when the player's profile was made.</summary>
    protected override IEnumerable<Letter> Own(Db db, Guid profile) =>
        _shipped.Value.Select(letter => letter with { DeliveryDateTime = Profiles.Created(db, profile) });

    protected override void MapLists(RouteGroup group, string start, Func<Call, Guid> player)
    {
        group.Ask($"{start}/headers", (call, db) => Inbox(db, player(call)).Select(letter => Head(db, player(call), letter, call.Query("language"))).ToArray());
        // The answer follows the order of the keys; a key that matches nothing in the inbox is
        // skipped.
        group.Ask(start, (call, db) => Named(Inbox(db, player(call)), call.Body<MailKey[]>())
            .Select(letter => Tell(db, player(call), letter, call.Query("language"))).ToArray());
        group.Get($"{start}/unread/count", (call, db) =>
            Inbox(db, player(call)).Count(letter => Book.StateOf(db, player(call), letter).Status == LetterStatus.Unread));
    }

    /// <summary>
    /// The old state doesn't matter here; an unknown status name is refused.
    /// </summary>
    protected override LetterState Change(Letter mail, LetterState state, string status) => new(MailStatus.Read<LetterStatus>(status));

    /// <summary>The letter's content stands beside its other members instead of in one of its own.</summary>
    protected override object Tell(Db db, Guid profile, Letter mail, string? language)
    {
        JsonObject told = JsonSerializer.SerializeToNode(Head(db, profile, mail, language), Json.Options)!.AsObject();
        // A member of the head wins over one of the same name in the content. The clone is needed
        // because a JsonNode can have only one parent.
        foreach ((string name, JsonNode? value) in mail.In(language).Data)
            told.TryAdd(name, value?.DeepClone());
        return told;
    }

    /// <summary>
    /// Letters with equal dates keep the order of Everything, the shipped ones first.
    /// </summary>
    private IEnumerable<Letter> Inbox(Db db, Guid profile) => Everything(db, profile).Where(letter => letter.IsThere(clock.Now)).OrderBy(letter => letter.DeliveryDateTime);

    /// <summary>
    /// Language is the one found, not the one asked for: "fr-CA" gives "fr" when only that exists.
    /// </summary>
    private object Head(Db db, Guid profile, Letter letter, string? language) => new
    {
        letter.Id,
        letter.CampaignId,
        letter.Version,
        letter.GroupId,
        letter.Type,
        letter.Flags,
        letter.Warning,
        letter.DeliveryDateTime,
        letter.ExpirationDateTime,
        letter.In(language).Language,
        Book.StateOf(db, profile, letter).Status,
    };
}
