using Zarn.Online.Sdk;

namespace Zarn.Online.Parameters;

/// <summary>The remote parameters of the application, the same in every space and known before sign-in.</summary>
public interface IApplicationParametersManager : IOnlineManager
{
    /// <summary>The group of the feature switches.</summary>
    const string AppSettings = "zarn-appSettings";

    ParametersGroupInfo? GetApplicationParameters(string applicationParameterGroupName);

    /// <summary>Fetches the group of the feature switches; a failure leaves what is held and is told in the log.</summary>
    Task RequestApplicationParametersHttpAsync(CancellationToken cancellationToken);
}
