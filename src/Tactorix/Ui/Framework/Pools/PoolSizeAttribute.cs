namespace Tactorix.Ui.Framework.Pools;

/// <summary>How many objects the pool of this component class holds ready.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class PoolSizeAttribute(int poolSize) : Attribute
{
    public int PoolSize { get; } = poolSize;
}
