using System.Text.Json;
using System.Text.Json.Serialization;
using Zarn.Core.Json;

namespace Zarn.DevTools.Toolbox.Words;

/// <summary>Who speaks, when, and with which subtitles: what a file of texts may hold beside the texts themselves.</summary>
public sealed class SpokenParts
{
    private SpokenParts(Data data)
    {
        // An id that comes twice means what it said last. A person or a stimulus that comes twice is a fault of the file.
        foreach (VoContextMapping spoken in data.LocalizationVO.VOMappings)
            VOContexts[spoken.UniqueId] = spoken.VoContext;
        foreach (SubtitleMapping subtitle in data.LocalizationSubtitles.SubtitleMappings)
            Subtitles[subtitle.UniqueId] = subtitle.CanBeSubtitle;
        Stimuli = data.LocalizationStimuli.Stimuli.ToDictionary(static stimulus => stimulus.UniqueId);
        Characters = data.LocalizationCharacters.Characters.ToDictionary(
            static character => character.UniqueId, character => character with { Stimuli = [.. character.StimuliIds.Select(id => Stimuli[id])] });
    }

    /// <summary>When each spoken text is said.</summary>
    public Dictionary<int, VoContext> VOContexts { get; } = [];

    /// <summary>Which of them may be read along.</summary>
    public Dictionary<int, bool> Subtitles { get; } = [];

    /// <summary>What somebody may react to.</summary>
    public IReadOnlyDictionary<int, FerrowStimulus> Stimuli { get; }

    /// <summary>Who speaks.</summary>
    public IReadOnlyDictionary<int, FerrowCharacter> Characters { get; }

    /// <summary>Reads them from the same file as the texts; null when any part of it is broken.</summary>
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

/// <summary>When something is said.</summary>
public enum VoContext
{
    Invalid = -1,
    None = 0,
    ScriptedEvent = 1,
    Environment = 2,
    Examine = 3,
    Length = 4,
}

/// <summary>Something that a character may react to.</summary>
public sealed record FerrowStimulus(int UniqueId, string Name);

/// <summary>Somebody who speaks.</summary>
public sealed record FerrowCharacter(int UniqueId, string Name, string Tag)
{
    public IReadOnlyList<int> StimuliIds { get; init; } = [];

    /// <summary>The same in full, in their order.</summary>
    [JsonIgnore]
    public IReadOnlyList<FerrowStimulus> Stimuli { get; init; } = [];
}
