namespace Tactorix.Journey.Services;

// TODO: incomplete; the members come with trophies and gem fund.

/// <summary>Buys premium trophy and gem fund through the bank.</summary>
public interface IPurchaseService;
