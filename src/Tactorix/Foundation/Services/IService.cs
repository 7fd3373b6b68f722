namespace Tactorix.Foundation.Services;

/// <summary>Marks interfaces that are looked up in the <see cref="Locator"/>.</summary>
public interface IService;
