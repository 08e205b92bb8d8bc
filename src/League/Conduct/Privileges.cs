/*
 * Lists the known privileges by id, with the number and name that answers to clients use, and
 * names the ones that the server itself checks.
 */
using System.Collections.Frozen;

namespace Zarn.League.Conduct;

/// <summary>The privileges that a player has unless a sanction takes them away.</summary>
internal static class Privileges
{
    /// <summary>
    /// The number is the position in this list, from 0 for AccessTextChat to 7 for
    /// SendPlayerReports. It is sent to clients, so new lines belong at the end.
    /// </summary>
    public static readonly FrozenDictionary<Guid, (int Number, string Name)> All = new[]
    {
        "e85748fb-e718-4e29-969f-2db393ba9179 AccessTextChat",
        "6041651c-43a1-4a44-83a2-11e4cd039bd9 ContributeTextChat",
        "79b2e5b4-bddd-4f1f-ab2a-66bf0d12a956 ContributeVoiceChat",
        "a1f8579b-cd52-496c-a8ad-ff586e22dfe7 Leaderboards",
        "dcb789a4-d2d8-4d16-b394-0310572aee7f PersonaEdit",
        "079c9d6b-0d54-4186-93e4-df329b49cbe2 AccessVoiceChat",
        "2c613c85-9bcc-4c2b-97c0-fe16743205d8 AccessGame",
        "99af8e0a-f340-4fe9-91fc-87562c320031 SendPlayerReports",
    }.Select((line, number) => (Parts: line.Split(' '), Number: number))
        .ToFrozenDictionary(line => new Guid(line.Parts[0]), line => (line.Number, line.Parts[1]));

    /// <summary>
    /// Must stay below All: static fields are initialised from top to bottom, and Id reads it.
    /// </summary>
    public static readonly Guid EditPersona = Id("PersonaEdit"), SendReports = Id("SendPlayerReports"), ReadChat = Id("AccessTextChat"), Write = Id("ContributeTextChat");

    /// <summary>
    /// Throws unless exactly one privilege has the name.
    /// </summary>
    private static Guid Id(string name) => All.Single(privilege => privilege.Value.Name == name).Key;
}
