namespace Zarn.DevTools.Toolbox.States;

/// <summary>What a state is told when it is entered.</summary>
public abstract class BaseStateParams
{
    public abstract void CopyTo(BaseStateParams dest);
}

/// <summary>Marks a message from which a state can fill its parameters.</summary>
public interface IMessageData;
