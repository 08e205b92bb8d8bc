using System.Numerics;
using Zarn.App.Boot;
using Zarn.Online;

namespace Zarn.App;

/// <summary>How much of the way from the logo to the main menu is done, from 0 to 1.</summary>
internal static class StartProgress
{
    private const float ShareOfBoot = 0.6f;

    /// <summary>The steps up to the privacy question. They take only a moment, so they count as no progress.</summary>
    private static readonly EBootState[] _before = [EBootState.Start, EBootState.CheckInternet, EBootState.DevelopperMenu, EBootState.Initialize, EBootState.LegalAgreement];

    private static readonly EBootState[] _boot = [EBootState.Attribution, EBootState.Login, EBootState.OnlineReadiness, EBootState.End];

    /// <summary>The progress after a step of the boot; 1 for the steps that end the start elsewhere, such as maintenance.</summary>
    public static float Of(EBootState step) =>
        _before.Contains(step) ? 0 : Array.IndexOf(_boot, step) is >= 0 and int done ? ShareOfBoot * (done + 1) / _boot.Length : 1;

    public static float Of(OnlineRequiredConfig settled) =>
        ShareOfBoot + (1 - ShareOfBoot) * BitOperations.PopCount((uint)settled) / BitOperations.PopCount((uint)OnlineRequiredConfig.All);
}
