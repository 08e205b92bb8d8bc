using System.Buffers.Binary;

namespace Zarn.UI.Football;

/// <summary>The differences between athletes in the same kit: the pose follows from the position, everything else from the athlete's id.</summary>
public sealed record AthleteLook
{
    private const int Builds = 3, SleeveChoices = 4, ExtraChoices = 4;

    private static readonly float[] _widths = [1, 0.91f, 1.05f];
    private static readonly Color?[] _colors = [null, Color.Rgb(0xC8FF4D), Color.Rgb(0xFF6FB5), Color.Rgb(0x4DE3FF)];

    private readonly int _sleeves, _extras, _color;

    /// <summary>Without an id the athlete looks like the plain one of his position.</summary>
    public AthleteLook(AthletePose pose, Guid id = default)
    {
        Pose = pose;
        uint number = Fold(id);
        Width = _widths[number % Builds];
        _sleeves = (int)(number / Builds % SleeveChoices);
        _extras = (int)(number / (Builds * SleeveChoices) % ExtraChoices);
        _color = (int)(number / (Builds * SleeveChoices * ExtraChoices) % _colors.Length);
    }

    /// <summary>An athlete without a position or any personal looks.</summary>
    public static AthleteLook Plain { get; } = new(AthletePose.Plain);

    public AthletePose Pose { get; }

    /// <summary>The width of his body, relative to the usual one.</summary>
    internal float Width { get; }

    internal bool HasBands => (_extras & 1) != 0;

    internal bool HasTape => (_extras & 2) != 0;

    /// <summary>Whether a sleeve, the left (0) or the right one (1), is pale.</summary>
    internal bool IsPale(int arm) => (_sleeves & (1 << arm)) != 0;

    /// <summary>The colour of gloves, bands and tape. For many athletes it is the team's.</summary>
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
