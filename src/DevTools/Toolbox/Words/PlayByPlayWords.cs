using System.Collections.Frozen;
using System.Reflection;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>All that is said of plays, for whoever looks through it or knows no more than a name.</summary>
public static class PlayByPlayWords
{
    private const string Play = "PlayByPlay_", Penalty = "PlayByPlay_Penalty";

    /// <summary>What is said around the name of a penalty; the other texts that begin like these are the names.</summary>
    private static readonly string[] _aroundPenalties = [Penalty, Penalty + "ACT", Penalty + "RunACT", Penalty + "FieldMessage", Penalty + "NoYards"];

    private static readonly FieldInfo[] _ids = [.. typeof(FerrowIds).GetFields().Where(static id => id.Name.StartsWith(Play, StringComparison.OrdinalIgnoreCase))];

    private static readonly FrozenDictionary<string, TextData> _penalties = _ids.Where(IsPenalty).ToFrozenDictionary(static id => id.Name[Play.Length..], TextOf, StringComparer.OrdinalIgnoreCase);

    /// <summary>Titles and sentences, with their tags unfilled.</summary>
    public static IReadOnlyList<TextData> GetAllPlays() => [.. _ids.Where(static id => !IsPenalty(id) && !IsCode(id)).Select(TextOf)];

    /// <summary>The names of the penalties.</summary>
    public static IReadOnlyList<TextData> GetAllPenalty() => [.. _ids.Where(IsPenalty).Select(TextOf)];

    /// <summary>"Face mask", for "penaltyFaceMask". There must be one of that name.</summary>
    public static TextData FormatPenaltyType(string penaltyType) => _penalties[penaltyType];

    /// <summary>"GB: Face mask, 15 yards", on the field.</summary>
    public static TextData PenaltyFieldMessage(string team, TextData penaltyType, int penaltyYards) => Texts.PlayByPlay_PenaltyFieldMessage(TextData.Literal(team), penaltyType, penaltyYards);

    private static bool IsPenalty(FieldInfo id) => id.Name.StartsWith(Penalty, StringComparison.Ordinal) && !IsCode(id) && !_aroundPenalties.Contains(id.Name);

    /// <summary>The same names once more, by the three letters that the league has for them.</summary>
    private static bool IsCode(FieldInfo id) => id.Name.StartsWith(Penalty + '_', StringComparison.Ordinal);

    private static TextData TextOf(FieldInfo id) => TextData.Localized((string?)id.GetRawConstantValue());
}
