using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;

namespace Zarn.LiveOps;

/// <summary>A planned closing of the league for maintenance.</summary>
/// <param name="EndDate">The planned end, which may be missed.</param>
public sealed record Maintenance(bool Completed = false, DateTime StartDate = default, DateTime? EndDate = null);

/// <summary>
/// Knows whether the league is closed, and whether this version is too old. It reads that from the space's parameters whenever these arrive.
/// </summary>
public sealed class RemoteSwitchManager(Version appVersion, SpaceParametersManager parameters) : IOnlineManager
{
    private const string MaintenancesField = "maintenances", ForceUpdateField = "forceUpdate";

    private static readonly Code _maintenance = ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.MaintenanceMode);
    private static readonly Code _forceUpdate = ServiceError.CreateZarnError(FeatureCode.Core, FeatureCoreCode.ForceUpdateMode);

    private static readonly TimeSpan _pauseBetweenLooks = TimeSpan.FromSeconds(10);

    private MaintenanceInfo _maintenances = new();
    private ForceUpdateInfo _update = new();
    private bool _isClosed;
    private PeriodicExecuter? _watch;

    /// <summary>Raised when the league closes.</summary>
    public event Action<Code>? OnMaintenanceMode;

    /// <summary>Raised when this version has become too old.</summary>
    public event Action<Code>? OnForceUpdateMode;

    public bool IsMaintenanceModeEnabled => GetActiveMaintenance() is not null;

    public bool IsForceUpdateEnabled { get; private set; }

    /// <summary>
    /// The maintenance that closes the league now; null when it is open. It lasts until the back office marks it as completed, whatever end
    /// was planned.
    /// </summary>
    public Maintenance? GetActiveMaintenance()
    {
        DateTime now = TimeUtils.ServerTime();
        return _maintenances.Google?.Maintenances.Find(window => !window.Completed && window.StartDate <= now);
    }

    public void Init()
    {
        parameters.OnSpaceParamUpdated += OnSpaceParamUpdated;
        // Checked regularly, because the league sends no notice when the time of a planned closing has come.
        _watch = new PeriodicExecuter(LogCategory.RemoteSwitch, LookForClosing, _pauseBetweenLooks);
        _watch.Start();
    }

    public void Shutdown()
    {
        _watch?.Dispose();
        parameters.OnSpaceParamUpdated -= OnSpaceParamUpdated;
        (OnMaintenanceMode, OnForceUpdateMode) = (null, null);
    }

    /// <summary>Fills missing parts of a version with 0, so that 1.4 equals 1.4.0.</summary>
    private static Version Whole(Version version) => new(version.Major, version.Minor, Math.Max(version.Build, 0), Math.Max(version.Revision, 0));

    private void OnSpaceParamUpdated()
    {
        if (parameters.GetSpaceParameters(SpaceParameterGroupName.RemoteSwitches) is not { } group)
        {
            Logger.WarningAll(LogCategory.RemoteSwitch, "Parameter group 'zarn-remote' not found");
            return;
        }
        _maintenances = Read(group, MaintenancesField, _maintenances);
        _update = Read(group, ForceUpdateField, _update);
        bool wasTooOld = IsForceUpdateEnabled;
        IsForceUpdateEnabled = Version.TryParse(_update.Google?.MinVersionStr, out Version? least) && Whole(appVersion) < Whole(least);
        LookForClosing();
        if (!IsForceUpdateEnabled || wasTooOld)
            return;
        Logger.InfoLocal(LogCategory.RemoteSwitch, "Force update trigger, current version {0}, min version {1}", appVersion, least);
        Guard.Raise(OnForceUpdateMode, _forceUpdate);
    }

    private void LookForClosing()
    {
        bool wasClosed = _isClosed;
        _isClosed = IsMaintenanceModeEnabled;
        if (_isClosed && !wasClosed)
            Guard.Raise(OnMaintenanceMode, _maintenance);
    }

    /// <summary>Reads a switch. An empty one is off. If it is missing or unreadable, the earlier value stays.</summary>
    private static T Read<T>(ParametersGroupInfo group, string field, T before) where T : new()
    {
        try
        {
            return group.Fields.TryGetValue(field, out JsonElement value) ? JsonHelper.ParseJson<T>($"{value}") ?? new T() : before;
        }
        catch (JsonException error)
        {
            Logger.WarningAll(LogCategory.RemoteSwitch, "The switch {0} makes no sense: {1}", field, error.Message);
            return before;
        }
    }

    private sealed record MaintenanceInfo
    {
        public Windows? Google { get; init; }
    }

    private sealed record Windows
    {
        public List<Maintenance> Maintenances { get; init; } = [];
    }

    private sealed record ForceUpdateInfo
    {
        public LeastVersion? Google { get; init; }
    }

    private sealed record LeastVersion
    {
        public string MinVersionStr { get; init; } = "";
    }
}
