using System.Globalization;
using Zarn.Core;

namespace Zarn.Online.Errors;

/// <summary>
/// What went wrong, in one number that a player can read to us: which feature failed at which step, on whose side,
/// with the number that side gave. Equal numbers are equal codes.
/// </summary>
public sealed class Code : IEquatable<Code>, IToldInFull
{
    private const int NatureShift = 56;
    private const int StatusShift = 40;
    private const int PlatformShift = 32;
    private const int PlatformSpecificShift = 16;
    private const int FeatureShift = 8;

    /// <summary>The code that stands for success.</summary>
    public static readonly Code Ok = new(NatureCode.Success, PlatformCode.Zarn, FeatureCode.Core, FeatureCoreCode.GenericSuccess, 0, 0);

    internal Code(NatureCode nature, PlatformCode platform, FeatureCode feature, Enum step, ushort platformSpecificCode, ushort statusSpecificCode)
    {
        Step = step;
        Value = ((ulong)nature << NatureShift)
            | ((ulong)statusSpecificCode << StatusShift)
            | ((ulong)platform << PlatformShift)
            | ((ulong)platformSpecificCode << PlatformSpecificShift)
            | ((ulong)feature << FeatureShift)
            | Convert.ToByte(step, CultureInfo.InvariantCulture);
    }

    /// <summary>All parts packed into one number.</summary>
    public ulong Value { get; }

    /// <summary>The step that failed, a member of the feature's own enumeration such as <see cref="FeatureEventCode"/>.</summary>
    public Enum Step { get; }

    /// <summary>Whose feature failed.</summary>
    public FeatureCode Feature => (FeatureCode)(byte)(Value >> FeatureShift);

    /// <summary>On whose side it failed.</summary>
    public PlatformCode Platform => (PlatformCode)(byte)(Value >> PlatformShift);

    /// <summary>The number that side gave, 0 when it gave none.</summary>
    public ushort PlatformSpecificCode => (ushort)(Value >> PlatformSpecificShift);

    /// <summary>The HTTP status of the answer, 0 when there was none.</summary>
    public ushort StatusSpecificCode => (ushort)(Value >> StatusShift);

    /// <summary>Whether nobody has answered, or nobody could read it: what was asked for may have been done or not. The number doesn't tell that.</summary>
    public bool IsSilence { get; internal init; }

    /// <summary>Whether there is no such thing, which for some questions is an answer.</summary>
    public bool IsNotFound => StatusSpecificCode == 404;

    /// <summary>With its parts in words, for whoever reads the log.</summary>
    public string InFull => string.Create(CultureInfo.InvariantCulture,
        $"{this}: {Feature}, {Step}{(StatusSpecificCode == 0 ? "" : $", status {StatusSpecificCode}")}{(PlatformSpecificCode == 0 ? "" : $", code {PlatformSpecificCode}")}");

    public static bool operator ==(Code? left, Code? right) => left is null ? right is null : left.Equals(right);

    public static bool operator !=(Code? left, Code? right) => !(left == right);

    public bool Equals(Code? other) => other is not null && other.Value == Value;

    public override bool Equals(object? obj) => Equals(obj as Code);

    public override int GetHashCode() => Value.GetHashCode();

    /// <summary>The number as players see it, such as 0x1204.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"0x{Value:X}");
}

/// <summary>Whether a code stands for a failure at all.</summary>
public enum NatureCode
{
    Error = 0,
    Success = 1,
}
