namespace Tactorix.Ui.Framework.Lists;

/// <summary>Marks data that a carousel can show in its cells.</summary>
public interface ICarouselData;
