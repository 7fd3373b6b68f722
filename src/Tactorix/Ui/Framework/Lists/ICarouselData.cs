namespace Tactorix.Ui.Framework.Lists;

/// <summary>Marks what a carousel can show in its cells.</summary>
public interface ICarouselData;
