/*
 * Holds settings that ConfigINI finds by reflection; saving writes the property's name, not its
 * key, so both must match apart from letter case to be read back.
 */
using System.ComponentModel;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>The settings that all programs of the studio have.</summary>
public sealed class BaseConfig : ConfigINI
{
    [Config("logConfig"), Category("Log"), DefaultValue(""), Description("Set the XML file used to configure logging")]
    public string LogConfig { get; set; } = "";

    [Config("logFolder"), Category("Log"), DefaultValue(""), Description("")]
    public string LogFolder { get; set; } = "";

    /// <summary>
    /// Starts as true only because the base constructor applies the DefaultValue attribute.
    /// </summary>
    [Config("tunnelEffectEnabled"), Category("VR"), DefaultValue(true), Description("whether tunnel vision is enabled or not")]
    public bool TunnelEffectEnabled { get; set; }

    /// <summary>
    /// Only "no", "false" and "0" turn this off; "-vrEnabled off" sets true.
    /// </summary>
    [Config("vrEnabled"), Category("VR"), DefaultValue(true), Description("If true, the VR will try to initilize normally, otherwise the controller controls will be used")]
    public bool VREnabled { get; set; }
}
