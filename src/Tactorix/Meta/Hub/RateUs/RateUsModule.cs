/*
 * Builds the rating prompt from its parts and offers the pop-up queue two calls: the controller
 * answers whether the prompt is due, and the presenter shows it.
 */
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;

namespace Tactorix.Meta.Hub.RateUs;

/// <summary>The rating prompt, as the hub's pop-up queue uses it.</summary>
public interface IRateUsService
{
    bool CanBeShown();
    void Show(Action? onHide);
}

public sealed class RateUsModule(IRateUsController controller, IRateUsPresenter presenter) : IRateUsService
{
    public static RateUsModule Create(IRateUsConstants constants, MainStatisticsHandler statistics)
    {
        var userData = new RateUsUserDataManager();
        // One object serves as both reader and writer, so an answer just stored is what the next
        // check reads.
        var controller = new RateUsController(
            userData, userData, new RateUsServerHandler(statistics), constants, new DateTimeModule(), new StoreOpenService());
        // The window is looked up at each use, so it need not exist yet.
        return new(controller, new RateUsPresenter(() => RateUsWindow.instance, controller, new RateUsViewData()));
    }

    public bool CanBeShown() => controller.CanShow();

    public void Show(Action? onHide) => presenter.ShowWindow(onHide);
}
