using Zarn.League.Accounts;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.BackOffice;

/// <summary>
/// One kind of mail, and the routes that all kinds share. Players can read only what is addressed to them. The other routes are for
/// tools, and are only open when the league was started for them.
/// </summary>
/// <param name="service">The name by which clients call this kind.</param>
internal abstract class MailArea<TMail, TState>(string service, LeagueOptions options) : IArea
    where TMail : Mail where TState : class, new()
{
    public string Tables => MailBook<TMail, TState>.Tables;

    protected MailBook<TMail, TState> Book { get; } = new(service);

    public void Map(Routes routes)
    {
        // Clients may write a namespace before the service. It has no meaning here.
        RouteGroup group = routes.BackOffice(1).UpToDate;
        foreach (string start in (string[])[service, $"{{namespace}}/{service}"])
        {
            routes.BackOffice(1).Get($"{start}/servicemetadata", (_, _) => Answer.Done);
            routes.BackOffice(2).Get($"{start}/servicemetadata", (_, _) => Answer.Done);
            MapPlayer(group, $"{start}/me", call => call.ProfileId);
            MapPlayer(group, $"{start}/profile/{{profile}}", call => Tool(call).PathId("profile"));
            MapTools(group, start);
        }
    }

    /// <summary>Registers the routes with which players read their mail. They differ between the kinds.</summary>
    protected abstract void MapLists(RouteGroup group, string start, Func<Call, Guid> player);

    /// <summary>The mail that comes with the league.</summary>
    protected abstract IEnumerable<TMail> Own(Db db, Guid profile);

    protected abstract TState Change(TMail mail, TState state, string status);

    /// <summary>The mail in the form that its player reads.</summary>
    protected abstract object Tell(Db db, Guid profile, TMail mail, string? language);

    protected IEnumerable<TMail> Everything(Db db, Guid profile) => Own(db, profile).Concat(Book.For(db, profile));

    /// <summary>The mail with these keys, in their order. What has been deleted is left out.</summary>
    protected static IEnumerable<TMail> Named(IEnumerable<TMail> mail, params MailKey[] keys)
    {
        TMail[] all = [.. mail];
        return keys.Select(key => Array.Find(all, one => one.Id == key.Id && one.CampaignId == key.CampaignId)).OfType<TMail>();
    }

    private void MapPlayer(RouteGroup group, string start, Func<Call, Guid> player)
    {
        MapLists(group, start, player);
        string one = $"{start}/{{id}}/campaign/{{campaign}}";
        group.Get(one, (call, db) => Tell(db, player(call), Named(call, db, player(call)), call.Query("language")));
        group.Post($"{one}/status/{{status}}", (call, db) => Set(call, db, player(call), Named(call, db, player(call))));
        group.Post($"{start}/status/{{status}}", (call, db) =>
            Named(Everything(db, player(call)), call.Body<MailKey[]>()).Select(mail => Set(call, db, player(call), mail)).ToArray());
    }

    private void MapTools(RouteGroup group, string start)
    {
        group.Delete($"{start}/profile/{{profile}}/status", (call, db) =>
        {
            foreach (MailKey key in Tool(call).Body<MailKey[]>())
                Book.Forget(db, call.PathId("profile"), key);
            return Answer.Done;
        });
        group.Get(start, (call, db) => Deployed(call, db));
        group.Put(start, (call, db) =>
        {
            foreach (TMail mail in Tool(call).Body<TMail[]>())
            {
                if (mail.ProfileId is { } profile && !Profiles.Exists(db, profile))
                    throw Refusal.Unknown("profile");
                Book.Put(db, mail);
            }
            return Answer.Done;
        });
        group.Delete(start, (call, db) =>
        {
            foreach (MailKey key in Tool(call).Body<MailKey[]>())
                Book.Remove(db, key);
            return Answer.Done;
        });
        group.Get($"{start}/orphans", (call, db) => Orphans(call, db));
        group.Delete($"{start}/orphans", (call, db) =>
        {
            TMail[] orphans = Orphans(call, db);
            foreach (TMail orphan in orphans)
                Book.Remove(db, new MailKey(orphan.Id, orphan.CampaignId));
            return orphans;
        });
    }

    private TMail[] Deployed(Call call, Db db)
    {
        Tool(call);
        return [.. Book.All(db)];
    }

    private TMail[] Orphans(Call call, Db db) => [.. Deployed(call, db).Where(mail => mail.CampaignId.Length == 0)];

    private object Set(Call call, Db db, Guid profile, TMail mail)
    {
        Book.Keep(db, profile, mail, Change(mail, Book.StateOf(db, profile, mail), call.Path("status")));
        return Tell(db, profile, mail, call.Query("language"));
    }

    private TMail Named(Call call, Db db, Guid profile) =>
        Named(Everything(db, profile), new MailKey(call.Path("id"), call.Path("campaign"))).FirstOrDefault() ?? throw Refusal.Unknown(service);

    private Call Tool(Call call) => options.Tools ? call : throw Refusal.Forbidden("Only for the tools of the back office");
}
