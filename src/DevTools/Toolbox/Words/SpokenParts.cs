using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>The speakers, occasions and subtitles of spoken texts, which a file of texts may contain.</summary>
public sealed class SpokenParts
{
    private SpokenParts(Data data)
    {
        // If an id comes twice in these lists, the last entry counts. In the lists of characters and stimuli that is an error in the file.
        foreach (VoContextMapping spoken in data.LocalizationVO.VOMappings)
            VOContexts[spoken.UniqueId] = spoken.VoContext;
        foreach (SubtitleMapping subtitle in data.LocalizationSubtitles.SubtitleMappings)
            Subtitles[subtitle.UniqueId] = subtitle.CanBeSubtitle;
        Stimuli = data.LocalizationStimuli.Stimuli.ToDictionary(static stimulus => stimulus.UniqueId);
        Characters = data.LocalizationCharacters.Characters.ToDictionary(
            static character => character.UniqueId, character => character with { Stimuli = [.. character.StimuliIds.Select(id => Stimuli[id])] });
    }

    /// <summary>The occasion of each spoken text.</summary>
    public Dictionary<int, VoContext> VOContexts { get; } = [];

    /// <summary>Whether each text has subtitles.</summary>
    public Dictionary<int, bool> Subtitles { get; } = [];

    /// <summary>The stimuli to which characters can react.</summary>
    public IReadOnlyDictionary<int, FerrowStimulus> Stimuli { get; }

    /// <summary>The speakers.</summary>
    public IReadOnlyDictionary<int, FerrowCharacter> Characters { get; }

    /// <summary>Reads them from the file with the texts; null when any part of it is damaged.</summary>
    public static SpokenParts? Read(ReadOnlySpan<byte> json)
    {
        try
        {
            return JsonSerializer.Deserialize<Data>(json, JsonHelper.Options) is { } data ? new SpokenParts(data) : null;
        }
        catch (Exception broken) when (broken is JsonException or ArgumentException or KeyNotFoundException)
        {
            Logger.WarningAll(LogCategory.Core, "What is spoken can't be read: {0}", broken.Message);
            return null;
        }
    }

    private sealed record Data
    {
        public LocalizationVOs LocalizationVO { get; init; } = new([]);

        public LocalizationSubtitle LocalizationSubtitles { get; init; } = new([]);

        public LocalizationStimuli LocalizationStimuli { get; init; } = new([]);

        public LocalizationCharacters LocalizationCharacters { get; init; } = new([]);
    }

    private sealed record LocalizationVOs(IReadOnlyList<VoContextMapping> VOMappings);

    private sealed record LocalizationSubtitle(IReadOnlyList<SubtitleMapping> SubtitleMappings);

    private sealed record LocalizationStimuli(IReadOnlyList<FerrowStimulus> Stimuli);

    private sealed record LocalizationCharacters(IReadOnlyList<FerrowCharacter> Characters);

    private readonly record struct VoContextMapping(int UniqueId, VoContext VoContext);

    private readonly record struct SubtitleMapping(int UniqueId, bool CanBeSubtitle);
}

/// <summary>The occasion on which a text is spoken.</summary>
public enum VoContext
{
    Invalid = -1,
    None = 0,
    ScriptedEvent = 1,
    Environment = 2,
    Examine = 3,
    Length = 4,
}

/// <summary>Something to which a character can react.</summary>
public sealed record FerrowStimulus(int UniqueId, string Name);

/// <summary>A speaker.</summary>
public sealed record FerrowCharacter(int UniqueId, string Name, string Tag)
{
    public IReadOnlyList<int> StimuliIds { get; init; } = [];

    /// <summary>The stimuli themselves, in the order of their ids.</summary>
    [JsonIgnore]
    public IReadOnlyList<FerrowStimulus> Stimuli { get; init; } = [];
}
