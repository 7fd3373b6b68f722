using System.Numerics;

namespace Tactorix.Config.Texts;

/// <summary>A pair of widget fonts: one for European, one for Asian texts.</summary>
/// <param name="asianScaleMult">How much larger the Asian one is set.</param>
/// <param name="outlineAsian">Whether the Asian one needs an outline to look the same.</param>
internal sealed record FontChangeInfo(Font englishFont, Font asianFont, float asianScaleMult, Vector2 asianSpacing, bool outlineAsian);

/// <summary>The same for canvas labels, whose materials change too.</summary>
internal sealed record FontChangeInfoCNVS(
    Font englishFont, Material englishMaterial, Font asianFont, Material asianMaterial, float asianScaleMult);
