using System.Globalization;
using Tactorix.Startup;

namespace Tactorix.Foundation.Chance;

/// <summary>Random numbers for everything outside the fights, from one shared seeded generator.</summary>
public static partial class Common
{
    private static SubtractiveRandom? _fakeGlobalRandom;

    public static SubtractiveRandom GlobalRandom { get; private set; } = new(Environment.TickCount);

    /// <summary>The generator of the test mode.</summary>
    public static SubtractiveRandom FakeGlobalRandom
    {
        get => _fakeGlobalRandom ??= new(TestUtilFunctions.FakeSeed());
        set => _fakeGlobalRandom = value;
    }

    /// <summary>The generator that all draws use. In test mode each call restarts the test sequence.</summary>
    public static SubtractiveRandom GetGlobalRandom() =>
        TestUtilFunctions.FakeRandomMode() ? FakeGlobalRandom = new(TestUtilFunctions.FakeSeed()) : GlobalRandom;

    /// <summary>A whole number from 0 to below 2147483647.</summary>
    public static int GetRandomInt() => GetGlobalRandom().Next();

    /// <summary>A whole number from <paramref name="minVal"/> to below <paramref name="maxVal"/>.</summary>
    public static int GetRandomInt(int minVal, int maxVal) => GetGlobalRandom().Next(minVal, maxVal);

    /// <summary>The number that the next draw would return. The shared generator does not advance.</summary>
    public static int GetRandomIntField(int minVal, int maxVal) => Clone(GlobalRandom).Next(minVal, maxVal);

    /// <summary>A number from <paramref name="min"/> to below <paramref name="max"/>.</summary>
    public static float GetRandomFloat(float min, float max) => min + (max - min) * (float)GetGlobalRandom().NextDouble();

    public static int GetRandomEvenInt()
    {
        var number = GetRandomInt();
        return number + (number & 1);
    }

    public static int GetRandomOddInt()
    {
        var number = GetRandomInt();
        return number + 1 - (number & 1);
    }

    public static bool IsChance(float fracture_chance, bool showDebug = false)
    {
        var draw = GetRandomFloat(0, 1);
        if (showDebug)
            Log.Info(string.Create(CultureInfo.InvariantCulture, $"IsChance: {draw} <= {fracture_chance}"));
        return draw <= fracture_chance;
    }

    /// <summary>The same seed always gives the same result; the shared generator does not advance.</summary>
    public static bool IsChance(float fracture_chance, int random_seed) =>
        (float)new SubtractiveRandom(new SubtractiveRandom(random_seed).Next()).NextDouble() <= fracture_chance;

    public static SubtractiveRandom Clone(SubtractiveRandom source) => source.Copy();

    public static SubtractiveRandom CloneGlobalRandom() => Clone(GetGlobalRandom());

    public static void ResetRandom()
    {
        FakeGlobalRandom = new(TestUtilFunctions.FakeSeed());
        GlobalRandom = new(unchecked((int)DateTimeModule.now.Ticks));
    }

    /// <summary>Draws a key by weight; 0 when all weights are 0 or the map is empty.</summary>
    public static int GetIndexByWeightCoeffs(IReadOnlyDictionary<int, float> sortedDict) => GetObjectyWeightCoeffs(sortedDict);

    /// <summary>Draws a key by weight; the default value when all weights are 0 or the map is empty.</summary>
    public static T? GetObjectyWeightCoeffs<T>(IReadOnlyDictionary<T, float> sortedDict)
    {
        var total = 0f;
        foreach (var (_, weight) in sortedDict)
            total += weight;
        var draw = GetRandomFloat(0, total);
        var passed = 0f;
        var last = default(T);
        foreach (var (key, weight) in sortedDict)
        {
            passed += weight;
            if (passed > draw)
                return key;
            if (weight > 0)
                last = key;
        }
        return last; // a draw may be rounded up to the total
    }

    /// <summary>The remainder; a negative number is raised by the divisor once before: −1 by 5 gives 4.</summary>
    public static int IntMod(int num, int mod) => (num < 0 ? num + mod : num) % mod;

    /// <summary>Minutes and seconds, as in "01:15"; the minutes may exceed 59.</summary>
    public static string GetTimeString(float time_) =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)(time_ / 60):00}:{(int)(time_ % 60):00}");
}
