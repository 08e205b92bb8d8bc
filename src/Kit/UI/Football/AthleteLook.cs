using System.Buffers.Binary;

namespace Zarn.UI.Football;

/// <summary>What tells an athlete from others in the same kit: he stands as his position does, and the rest follows from his id.</summary>
public sealed record AthleteLook
{
    private const int Builds = 3, SleeveChoices = 4, ExtraChoices = 4;

    private static readonly float[] _widths = [1, 0.91f, 1.05f];
    private static readonly Color?[] _colors = [null, Color.Rgb(0xC8FF4D), Color.Rgb(0xFF6FB5), Color.Rgb(0x4DE3FF)];

    private readonly int _sleeves, _extras, _color;

    /// <summary>An athlete of some position. Whoever has no id has nothing of his own.</summary>
    public AthleteLook(AthletePose pose, Guid id = default)
    {
        Pose = pose;
        uint number = Fold(id);
        Width = _widths[number % Builds];
        _sleeves = (int)(number / Builds % SleeveChoices);
        _extras = (int)(number / (Builds * SleeveChoices) % ExtraChoices);
        _color = (int)(number / (Builds * SleeveChoices * ExtraChoices) % _colors.Length);
    }

    /// <summary>Nobody in particular.</summary>
    public static AthleteLook Plain { get; } = new(AthletePose.Plain);

    /// <summary>How he stands.</summary>
    public AthletePose Pose { get; }

    /// <summary>How broad he is, against the usual.</summary>
    internal float Width { get; }

    internal bool HasBands => (_extras & 1) != 0;

    internal bool HasTape => (_extras & 2) != 0;

    /// <summary>Whether his left or right sleeve is pale.</summary>
    internal bool IsPale(int arm) => (_sleeves & (1 << arm)) != 0;

    /// <summary>Gloves, bands and tape. Many wear the team's colour.</summary>
    internal Color GetColor(TeamLook team) => _colors[_color] ?? team.Accent;

    private static uint Fold(Guid id)
    {
        Span<byte> bytes = stackalloc byte[16];
        id.TryWriteBytes(bytes, bigEndian: true, out _);
        uint number = 0;
        for (int i = 0; i < bytes.Length; i += sizeof(uint))
            number ^= BinaryPrimitives.ReadUInt32BigEndian(bytes[i..]);
        return number;
    }
}
