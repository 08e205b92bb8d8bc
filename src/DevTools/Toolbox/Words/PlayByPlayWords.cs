using System.Collections.Frozen;
using System.Reflection;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>All texts about plays, for tools that list them or find them by name.</summary>
public static class PlayByPlayWords
{
    private const string Play = "PlayByPlay_", Penalty = "PlayByPlay_Penalty";

    /// <summary>Texts that contain the name of a penalty. The others with the same beginning are the names themselves.</summary>
    private static readonly string[] _aroundPenalties = [Penalty, Penalty + "ACT", Penalty + "RunACT", Penalty + "FieldMessage", Penalty + "NoYards"];

    private static readonly FieldInfo[] _ids = [.. typeof(FerrowIds).GetFields().Where(static id => id.Name.StartsWith(Play, StringComparison.OrdinalIgnoreCase))];

    private static readonly FrozenDictionary<string, TextData> _penalties = _ids.Where(IsPenalty).ToFrozenDictionary(static id => id.Name[Play.Length..], TextOf, StringComparer.OrdinalIgnoreCase);

    /// <summary>Titles and sentences, with placeholders.</summary>
    public static IReadOnlyList<TextData> GetAllPlays() => [.. _ids.Where(static id => !IsPenalty(id) && !IsCode(id)).Select(TextOf)];

    /// <summary>The names of the penalties.</summary>
    public static IReadOnlyList<TextData> GetAllPenalty() => [.. _ids.Where(IsPenalty).Select(TextOf)];

    /// <summary>The name of a penalty, such as "Face mask" for "penaltyFaceMask". Throws when there is none.</summary>
    public static TextData FormatPenaltyType(string penaltyType) => _penalties[penaltyType];

    /// <summary>The text on the field, such as "GB: Face mask, 15 yards".</summary>
    public static TextData PenaltyFieldMessage(string team, TextData penaltyType, int penaltyYards) => Texts.PlayByPlay_PenaltyFieldMessage(TextData.Literal(team), penaltyType, penaltyYards);

    /// <summary>An interception for which it isn't known how far the pass went.</summary>
    public static TextData PassInterceptedDescription(string territory, int yardLine, int interceptedYards) =>
        Texts.PlayByPlay_PassIntercepted(PlayByPlayLocalizationHelper.Half(territory), yardLine, interceptedYards, PlayByPlayLocalizationHelper.Unit(interceptedYards));

    private static bool IsPenalty(FieldInfo id) => id.Name.StartsWith(Penalty, StringComparison.Ordinal) && !IsCode(id) && !_aroundPenalties.Contains(id.Name);

    /// <summary>Whether it is a name of a penalty that is found by the league's three-letter code.</summary>
    private static bool IsCode(FieldInfo id) => id.Name.StartsWith(Penalty + '_', StringComparison.Ordinal);

    private static TextData TextOf(FieldInfo id) => TextData.Localized((string?)id.GetRawConstantValue());
}
