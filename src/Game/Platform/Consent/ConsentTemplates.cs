/*
 * Translates between the game's services and the template ids under which consents are stored and
 * compared. PretendedConsent saves each answer under the id from IdOf and looks it up by the same
 * id later, so after a change of an id the old answer no longer matches and its switch starts off.
 */
using System.Collections.Frozen;

namespace Zarn.Platform.Consent;

/// <summary>The ids by which the consent platform knows the services.</summary>
internal static class ConsentTemplates
{
    /// <summary>
    /// Ids have to be unique, since ServiceOf searches the values and stops at the first exact,
    /// case-sensitive match. A service without an entry makes IdOf throw a KeyNotFoundException.
    /// </summary>
    private static readonly FrozenDictionary<ServiceType, string> _ids = new Dictionary<ServiceType, string>
    {
        [ServiceType.UsercentricsConsentManagementPlatform] = "H1Vl5NidjWX",
        [ServiceType.AdColony] = "J64M6DKwx",
        [ServiceType.Admob] = "r7rvuoyDz",
        [ServiceType.AmazonAds] = "N2spyFPL",
        [ServiceType.AppLovinMax] = "v324c3_9o",
        [ServiceType.AppsFlyer] = "Gx9iMF__f",
        [ServiceType.Chartboost] = "IEbRp3saT",
        [ServiceType.DigitalTurbine] = "XX-JdeS24Gxyiq",
        [ServiceType.Facebook] = "1XvFW-Y2k",
        [ServiceType.Firebase] = "42vRvlulK96R-F",
        [ServiceType.GameAnalytics] = "bQTbuxnTb",
        [ServiceType.InMobi] = "ykdq8J5a9MExGT",
        [ServiceType.IronSource] = "9dchbL797",
        [ServiceType.Mintegral] = "E6AgqirYV",
        [ServiceType.Pangle] = "HWSNU_Ll1",
        [ServiceType.EngineAds] = "hpb62D82I",
        [ServiceType.Vungle] = "jk3jF2tpw",
        [ServiceType.Helpshift] = "DFT9QDJE_BFA3n",
        [ServiceType.VerveHybid] = "5bv4OvSwoXKh-G",
    }.ToFrozenDictionary();

    /// <summary>The id of a service.</summary>
    public static string IdOf(ServiceType service) => _ids[service];

    /// <summary>The service with an id; the default value if the game doesn't know it.</summary>
    public static ServiceType ServiceOf(string templateId) => _ids.FirstOrDefault(template => template.Value == templateId).Key;
}
