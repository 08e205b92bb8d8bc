/*
 * Connects the routes for names and pictures to PersonaBook, and shapes each answer with the
 * property names that its route uses. Personas are read through SeenBy, which gives other players
 * their real levels but the reader his own saved one. Writes go to PersonaBook.Create or
 * PersonaBook.Update, after a demand for the EditPersona privilege where one is needed. Update
 * also pushes a notice to the player and, after a real change, calls the watchers.
 */
using Zarn.League.Accounts;
using Zarn.League.Conduct;
using Zarn.League.Hosting;
using Zarn.League.Notifications;
using Zarn.League.Storage;

namespace Zarn.League.Personas;

/// <summary>Serves players' names and pictures, in the form that each part of the client reads.</summary>
internal sealed class PersonasArea(PersonaBook personas, SanctionBook sanctions, Notices notices, IEnumerable<IPersonaWatcher> watchers) : IArea
{
    private const int NoPersona = 1240005;
    private const int MostAtOnce = 50;

    public string Tables => PersonaBook.Tables;

    public void Map(Routes routes)
    {
        routes.Gateway.AboutAnybody.Get("v1/profiles/{profileId}/persona", (call, db) =>
            Gateway(SeenBy(db, call.ProfileId, [call.PathId("profileId")]).FirstOrDefault() ?? throw new Refusal(404, "The profile has no persona", NoPersona)));
        routes.Gateway.Post("v1/profiles/{profileId}/persona", (call, db) =>
        {
            // The first persona needs no privilege, so that a player under a sanction can still
            // get a name. Replacing one does.
            if (PersonaBook.Of(db, call.ProfileId) is not null)
                sanctions.Demand(db, call.ProfileId, Privileges.EditPersona);
            NewPersona made = call.Body<NewPersona>();
            // Parts that the client leaves out become an empty picture, an empty colour and level
            // 0, even if a persona was saved before. Update keeps the old values instead.
            Look look = made.Obj ?? new Look();
            return Gateway(personas.Create(db, new Persona(
                call.ProfileId, made.NickName, look.Avatar ?? "", look.AvatarBackground ?? "", look.ManagerLevel ?? 0)));
        });

        routes.Services.Post("persona/updatePersona", Update);
        // One name that isn't allowed refuses the whole search, because Named throws. Names that
        // nobody has are dropped, and the found ids go through SeenBy to get the real levels.
        routes.Services.Ask("persona/searchPersona", (call, db) => new
        {
            Personas = SeenBy(db, call.ProfileId, [.. call.Body<Search>().Filter.Nicknames.Select(name => personas.Named(db, name)).OfType<Persona>().Select(persona => persona.ProfileId)])
                .Select(persona => new { persona.ProfileId, Nickname = persona.Name, Object = Face(persona) }),
        });
        routes.Services.Ask("profile/requestProfiles", (call, db) => new
        {
            Profiles = Profiles.PlatformNames(db, call.Body<ProfilesAsked>().ProfileIds)
                .ToDictionary(profile => profile.Id, profile => new { NameOnPlatform = profile.Name }),
        });
        // A caller without a login name counts as a guest and is refused.
        routes.Services.Ask("user/requestPersonalUserInfo", (call, db) =>
            Logins.NameOf(db, call.ProfileId) is { } name
                ? new { NameOnPlatform = name, Username = name }
                : throw new Refusal(403, "Guests have no account", 326));

        RouteGroup backend = routes.Backend("persona").AboutAnybody;
        backend.Get("personas", (call, db) =>
        {
            // A missing list counts as empty and gives an empty answer, not an error.
            string[] ids = call.QueryList("profileIds") ?? [];
            if (ids.Length > MostAtOnce)
                throw Refusal.Unreadable($"At most {MostAtOnce} profiles at once");
            // An id that can't be parsed becomes Guid.Empty, so it doesn't refuse the other ids of
            // the request.
            Guid[] profiles = [.. ids.Select(id => Guid.TryParse(id, out Guid profile) ? profile : Guid.Empty)];
            return new
            {
                Personas = SeenBy(db, call.ProfileId, profiles).Select(persona => new
                {
                    persona.ProfileId,
                    persona.Name,
                    persona.Avatar,
                    persona.AvatarBackground,
                    persona.ManagerLevel,
                }),
            };
        });
        // The league has no such cache, so there is nothing to delete.
        backend.Delete("personas/{profileId}/cache", (_, _) => Answer.Done);
    }

    /// <summary>
    /// Changes only what the client sends: null keeps the old value. The order matters: the
    /// privilege is demanded before anything is saved, and the notice and the watchers follow the
    /// saved persona.
    /// </summary>
    private object Update(Call call, Db db)
    {
        Changes changes = call.Body<Changes>();
        // A player without a persona starts from a blank one. If he sends no nickname, the name
        // stays empty, and PersonaBook.Update refuses it as too short.
        Persona old = PersonaBook.Of(db, call.ProfileId) ?? new Persona(call.ProfileId, "", "", "", 0);
        Persona wanted = old with
        {
            Name = changes.Nickname ?? old.Name,
            Avatar = changes.Object?.Avatar ?? old.Avatar,
            AvatarBackground = changes.Object?.AvatarBackground ?? old.AvatarBackground,
            ManagerLevel = changes.Object?.ManagerLevel ?? old.ManagerLevel,
        };
        // A client also sends its persona to tell a new level, which needs no privilege.
        if (wanted != old with { ManagerLevel = wanted.ManagerLevel })
            sanctions.Demand(db, call.ProfileId, Privileges.EditPersona);
        Persona persona = personas.Update(db, wanted);
        // Pushed even if nothing has changed, unlike the calls to the watchers.
        notices.PushEnvelope(db, call.ProfileId, "persona", "PersonaUpdated",
            new { Nickname = persona.Name, PersonaTag = "", Obj = Face(persona) });
        // Records compare by value, so a new level alone also reaches the watchers.
        if (persona != old)
        {
            foreach (IPersonaWatcher watcher in watchers)
                watcher.Changed(db, call.ProfileId);
        }
        return new { Nickname = persona.Name, Object = Face(persona) };
    }

    /// <summary>Players get their own persona as their client has sent it.</summary>
    private IEnumerable<Persona> SeenBy(Db db, Guid reader, Guid[] profiles) =>
        personas.Seen(db, profiles).Values.Select(persona => persona.ProfileId == reader ? PersonaBook.Of(db, reader)! : persona);

    /// <summary>
    /// The Gateway routes spell it NickName and Obj where the Services answers have Nickname and
    /// Object, so the shapes can't be merged.
    /// </summary>
    private static object Gateway(Persona persona) =>
        new { persona.ProfileId, PersonaTag = "", NickName = persona.Name, Obj = Face(persona) };

    private static object Face(Persona persona) => new { persona.Avatar, persona.AvatarBackground, persona.ManagerLevel };

    private sealed record NewPersona(string NickName, Look? Obj = null);

    /// <summary>
    /// Null means that the client didn't send the value; the reader of the record decides what
    /// takes its place.
    /// </summary>
    private sealed record Look(string? Avatar = null, string? AvatarBackground = null, int? ManagerLevel = null);

    private sealed record Changes(string? Nickname = null, Look? Object = null);

    private sealed record Search(Names Filter);

    private sealed record Names(string[] Nicknames);

    private sealed record ProfilesAsked(Guid[] ProfileIds);
}
