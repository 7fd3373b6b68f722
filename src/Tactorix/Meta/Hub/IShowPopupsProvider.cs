namespace Tactorix.Meta.Hub;

/// <summary>Says whether windows may open by themselves now. Without such a service they may.</summary>
public interface IShowPopupsProvider : IService
{
    bool CanShowPopups { get; }
}
