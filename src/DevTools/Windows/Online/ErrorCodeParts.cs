/*
 * Splits a 64-bit error code into its fields and gives each as text with number and name. Decrypt
 * is the way in: it parses the hexadecimal text, cuts the number up by shifts and casts, and finds
 * the names. Some come from the enum of the field itself, while the names of platform errors and
 * steps depend on the feature and are looked up through _names. Tell and NameOf do the formatting
 * and the lookup. An instance can't be changed from outside once it is built.
 */
using System.Collections.Frozen;
using System.Globalization;
using Zarn.Online.Errors;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The parts of an error code, each as a number and a name.</summary>
internal sealed record ErrorCodeParts
{
    private const string Unknown = "Unknown";
    /// <summary>
    /// The width to which numbers are padded, so that the names line up.
    /// </summary>
    private const int NumberWidth = 4;

    /// <summary>For each feature, the enumerations with the names of its steps and of its platform errors.</summary>
    private static readonly FrozenDictionary<FeatureCode, (Type Platform, Type Feature)> _names = new Dictionary<FeatureCode, (Type, Type)>
    {
        // Most features share PlatformZarnCode, while some have a platform enumeration of their
        // own. A feature missing from this table still shows its numbers, but with Unknown as the
        // name of its platform error and step.
        [FeatureCode.Clan] = (typeof(PlatformZarnCode), typeof(FeatureClanCode)),
        [FeatureCode.Store] = (typeof(PlatformZarnCode), typeof(FeatureStoreCode)),
        [FeatureCode.Event] = (typeof(PlatformZarnCode), typeof(FeatureEventCode)),
        [FeatureCode.LiveData] = (typeof(PlatformZarnCode), typeof(FeatureLiveDataCode)),
        [FeatureCode.Claims] = (typeof(PlatformZarnCode), typeof(FeatureClaimsCode)),
        [FeatureCode.Sports] = (typeof(PlatformZarnCode), typeof(FeatureSportsCode)),
        [FeatureCode.Core] = (typeof(PlatformZarnCode), typeof(FeatureCoreCode)),
        [FeatureCode.DeckScore] = (typeof(PlatformZarnCode), typeof(FeatureDeckScoreCode)),
        [FeatureCode.Leaderboard] = (typeof(PlatformLeaderboardCode), typeof(FeatureLeaderboardCode)),
        [FeatureCode.CraftManager] = (typeof(PlatformZarnCode), typeof(FeatureCraftManagerCode)),
        [FeatureCode.Ads] = (typeof(PlatformZarnCode), typeof(FeatureAdsCode)),
        [FeatureCode.Entity] = (typeof(PlatformEntityCode), typeof(FeatureEntityCode)),
        [FeatureCode.Profile] = (typeof(PlatformZarnCode), typeof(FeatureProfileCode)),
        [FeatureCode.PrimaryStore] = (typeof(PlatformPrimaryStoreCode), typeof(FeaturePrimaryStoreCode)),
        [FeatureCode.FTUE] = (typeof(PlatformFTUECode), typeof(FeatureFTUECode)),
        [FeatureCode.ManagerLevel] = (typeof(PlatformZarnCode), typeof(FeatureManagerLevelCode)),
        [FeatureCode.ContentManager] = (typeof(PlatformZarnCode), typeof(FeatureContentManagerCode)),
        [FeatureCode.RequestManager] = (typeof(PlatformRequestManagerCode), typeof(FeatureRequestManagerCode)),
    }.ToFrozenDictionary();

    /// <summary>The parts before a code has been entered.</summary>
    public static readonly ErrorCodeParts None = new();

    /// <summary>
    /// The whole code as it was read; 0 in None.
    /// </summary>
    public ulong Value { get; private init; }

    public string Nature { get; private init; } = Unknown;

    public string StatusSpecific { get; private init; } = Unknown;

    public string Platform { get; private init; } = Unknown;

    public string PlatformSpecific { get; private init; } = Unknown;

    public string Feature { get; private init; } = Unknown;

    public string FeatureSpecific { get; private init; } = Unknown;

    /// <summary>Reads a code in the form that players see, with or without "0x"; null when it isn't one.</summary>
    public static ErrorCodeParts? Decrypt(string text)
    {
        ReadOnlySpan<char> digits = text.AsSpan().Trim();
        // The parser doesn't accept a prefix, so it is cut off first.
        if (digits.StartsWith("0x", StringComparison.OrdinalIgnoreCase))
            digits = digits[2..];
        // AllowHexSpecifier permits no white space, which is why the text is trimmed above. Empty
        // text, a bare "0x", other characters and a value beyond 64 bits all end in null.
        if (!ulong.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out ulong code))
            return null;
        // From the top, the fields take 8 bits for nature, 16 for status, 8 for platform, 16 for
        // the platform's error, 8 for feature and 8 for the step. Each shift moves a field to the
        // bottom and the cast drops what lies above it. So 0x0101940200050307 gives nature 1,
        // status 0x0194 = 404, platform 2, error 5, feature 3 and step 7.
        PlatformCode platform = (PlatformCode)(byte)(code >> 32);
        ushort platformSpecific = (ushort)(code >> 16);
        FeatureCode feature = (FeatureCode)(byte)(code >> 8);
        byte featureSpecific = (byte)code;
        (Type? sides, Type? steps) = _names.TryGetValue(feature, out (Type, Type) known) ? known : default;
        // Nature, platform and feature are formatted as enums, so a value without a name shows its
        // number twice. Errors of VelServices aren't looked up in the feature's table but get a
        // fixed text.
        return new()
        {
            Value = code,
            Nature = Tell((byte)(code >> 56), $"{(NatureCode)(byte)(code >> 56)}"),
            StatusSpecific = Tell((ushort)(code >> 40), "(Http specific code)"),
            Platform = Tell((int)platform, $"{platform}"),
            PlatformSpecific = Tell(platformSpecific, platform == PlatformCode.VelServices ? "(Velservice specific Code)" : NameOf(sides, platformSpecific)),
            Feature = Tell((int)feature, $"{feature}"),
            FeatureSpecific = Tell(featureSpecific, NameOf(steps, featureSpecific)),
        };
    }

    /// <summary>
    /// The negative width aligns to the left: 7 gives "7   - Name" and 404 gives "404 - Name". A
    /// number with five digits isn't cut; it just moves the name along.
    /// </summary>
    private static string Tell(int number, string name) => $"{number,-NumberWidth}- {name}";

    /// <summary>
    /// The type is null when the feature isn't in the table, and GetName returns null for a number
    /// that the enumeration doesn't declare. Both end as Unknown.
    /// </summary>
    private static string NameOf(Type? names, int number) => names is null ? Unknown : Enum.GetName(names, number) ?? Unknown;
}
