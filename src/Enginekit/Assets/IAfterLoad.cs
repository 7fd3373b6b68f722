namespace Enginekit;

/// <summary>For settings assets, records and maps that must finish themselves once their file has been read.</summary>
public interface IAfterLoad
{
    void AfterLoad();
}
