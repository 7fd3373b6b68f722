using Enginekit.Platform;
using Enginekit.Platform.Sdl;
using Tactorix.Net;

namespace Tactorix.Tools.Newcomers;

/// <summary>Sends newcomers through the first half hour, each on a fresh server.</summary>
internal static class Road
{
    /// <summary>Fails if the newcomer doesn't arrive or gets a gift twice, or if the game logs an error.</summary>
    /// <param name="folder">The folder for pictures of the way; null for none.</param>
    /// <returns>The time until the first friend was placed.</returns>
    public static TimeSpan Walk(IHost host, Habit habit, string? folder)
    {
        var pictures = 0;
        using var game = new ServedGame { Host = host, IsTester = false, ShowsPopups = true };
        if (habit is Habit.Fidgeting or Habit.Returning)
            game.Allow("tutorId"); // logged when a window closes that a lesson is about to point into
        if (habit == Habit.Stumbling)
            game.Allow(nameof(MvlError.MobileNetworkError));
        var newcomer = new Newcomer(game, habit, Look);
        try
        {
            newcomer.Walk();
        }
        catch
        {
            Look("lost");
            throw;
        }
        game.CheckAgreement();
        return newcomer.FirstFriendPlaced!.Value;

        void Look(string moment)
        {
            if (folder == null || host is not SdlHost window)
                return;
            Engine.Draw();
            GameWindow.Save(window, Path.Combine(folder, $"{++pictures:00}-{moment}.png"));
        }
    }
}
