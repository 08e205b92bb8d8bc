namespace Zarn.Engine;

/// <summary>What all interfaces of <see cref="Input"/> share that take pointer events; their elements catch the pointer by themselves.</summary>
public interface IPointerHandler;
