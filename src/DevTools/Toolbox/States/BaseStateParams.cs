namespace Zarn.DevTools.Toolbox.States;

/// <summary>The parameters with which a state is entered.</summary>
public abstract class BaseStateParams
{
    public abstract void CopyTo(BaseStateParams dest);
}

/// <summary>Marks messages from which states can create parameters.</summary>
public interface IMessageData;
