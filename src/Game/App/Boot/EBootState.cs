namespace Zarn.App.Boot;

/// <summary>The steps from the start of the services to a signed-in player.</summary>
public enum EBootState
{
    Invalid = 0,
    Start = 1,
    CheckInternet = 2,
    Initialize = 3,
    Maintenance = 4,
    ForceUpdate = 5,
    LegalAgreement = 6,
    DevelopperMenu = 7,
    Attribution = 8,
    Login = 9,
    OnlineReadiness = 10,
    Faulted = 11,
    End = 12,
}
