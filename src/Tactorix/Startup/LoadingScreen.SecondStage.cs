/*
 * Carries a start from the loaded data to the hub. StartGameWhenReady is the main line: it moves
 * the bar, waits for templates, season, pools, rewards and packages, asks for consent and lets the
 * resolver show the first screen. Beside it, the season's response runs OnSeasonStats, which sets
 * up the store and begins the package download. The two lines meet in flags: _hasModules ends the
 * wait for the season, and _localBundlesProcessed ends AwaitPackages and makes the start ignore
 * later download failures. Package callbacks may outlive their run, so they touch the progress
 * display only while IsUnderway holds.
 */
using System.Collections;
using Tactorix.Analytics;
using Tactorix.Assets.Packages;
using Tactorix.Assets.Sounds.Loading;
using Tactorix.Battle.Screens;
using Tactorix.Battle.View;
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Settings;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Net.Matches;
using Tactorix.Net.Payments;
using Tactorix.Player.Leagues;
using Tactorix.Player.Rewards;
using Tactorix.Player.Summons;
using Tactorix.Startup.Screens;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Startup.LoadingTasks;

namespace Tactorix.Startup;

public sealed partial class LoadingScreen
{
    // The second stage: season, modules, packages, consent.
    private sealed partial class LoadingRun
    {
        /// <summary>
        /// Both in seconds. The pools, the arena and the puzzle each get the full patience one
        /// after the other, so together they can hold up the start for 90 seconds.
        /// </summary>
        private const float Poll = 0.1f, PreloadPatience = 30;

        /// <summary>
        /// _localBundlesProcessed means that nothing required is left to download, also when
        /// packages don't come from the server at all.
        /// </summary>
        private bool _hasModules, _localBundlesProcessed;

        private static IAssetBundlesLoadIterator Packages => Locator.Require<IBundleManager>().BundlesLoadIterator;

        /// <summary>False after an error or a restart.</summary>
        private bool IsUnderway => screen != null && screen._run == this && screen._loadingTask is { Running: true };

        private IEnumerator StartGameWhenReady()
        {
            // The first stage has waited for the same three flags, so this adds only the check
            // that the profile handler is there.
            yield return Await(MainDataReady, "profile, tables and the list of packages");
            UpdateLoadingState(80);
            Log.Info("LoadLog: MainDataReady");
            TutorialServices.InitializeTutorial();
            // The response may come while the templates are still loading. Its work then runs
            // beside that loop, and the wait for _hasModules below picks up the result.
            FightHandler.Instance.LoadSeasonStats(Guard(OnSeasonStats));
            HubServices.CreateDailyBonusRoot();
            UpdateLoadingState(85);
            yield return AwaitTemplates();
            EffectCreator.Init();
            UpdateLoadingState(95);
            yield return Await(() => _hasModules, "the season");
            Log.Info("LoadLog: SeasonsInfoLoaded");
            UpdateLoadingState(100);
            InstantiateHelper.instance.ForceLoading();
            yield return AwaitAtMost(PreloadPatience, () => InstantiateHelper.isReady, "the pools");
            yield return Await(() => ServerRewardModule.instance.RewardsLoaded, "the server's rewards");
            yield return AwaitPackages();
            yield return PreloadGame();
            // Set again because AwaitPackages may have reset the bar to count downloads.
            UpdateLoadingState(100);
            // Sent before the consent window, so the time spent reading it isn't part of the
            // statistics. The log line further down does include it.
            SendLoadTime();
            yield return AskForConsent();
            SettingsServices.AddRecharchNotifications();
            SummonModule.instance.SubscribeToSummonNotification();
            yield return Wait.Seconds(0.2f);
            // Without a puzzle service the pattern gets null, which doesn't match, so the wait
            // ends at once.
            yield return AwaitAtMost(
                PreloadPatience, () => Locator.GetService<IPuzzleWindow>() is not { isPreloading: true }, "the puzzle");

            var hasArrived = false;
            // Always also runs when the promise fails, so the wait below ends in that case too.
            Locator.Require<IStartGameResolver>().StartGame().Always(() => hasArrived = true);
            PaymentsHandler.Instance.PurchaseList();
            screen._loadingStarted = false;
            Log.Info($"LoadLog: Load Complete after {Time.UptimeMs - _totalTimer} ms");
            yield return Await(() => hasArrived, "the hub");
            GameProgram.TellReady();
        }

        /// <summary>One finished loader is enough: missing templates are loaded when they are needed.</summary>
        private static IEnumerator AwaitTemplates()
        {
            while (!WindowLoader.isDone && !EffectsLoader.isDone && !SoundInitializer.isDone)
            {
                // Maps the mean of three loaders to 85 to 95 percent: progress of 1, 0.5 and 0
                // gives 85 + 10 * 1.5 / 3 = 90.
                UpdateLoadingState(
                    (int)(85 + 10 * (WindowLoader.Progress + EffectsLoader.LoadProgress + SoundInitializer.LoadProgress) / 3));
                yield return Wait.Seconds(Poll);
            }
        }

        /// <summary>Preloads what the player needs first, while the loading screen is still shown.</summary>
        private static IEnumerator PreloadGame()
        {
            _ = Locator.GetService<IEffectManager>();
            var isBattleThere = false;
            // A failed preload sets the flag as well, so it doesn't use up the time limit. The
            // windows are preloaded while the arena is loading.
            BattleLauncher.Preload().Always(() => isBattleThere = true);
            yield return null;
            WindowManager.PreloadStartWindows();
            yield return null;
            LeagueModule.instance.TrySendLeagueUpRewardUpdateOnLoadingScreen();
            yield return AwaitAtMost(PreloadPatience, () => isBattleThere, "the arena");
        }

        private static IEnumerator AskForConsent()
        {
            // Goes on without asking where the platform isn't listed or the licence was accepted
            // earlier. Otherwise only acceptance ends the wait, which has no time limit.
            if (!InfraConstants.platforms_for_gdpr.Contains(Device.Platform) || LicenseConfirmed)
                yield break;
            WindowManager.ShowWindow(UserLicenceAgreementWindow.NAME);
            yield return Wait.Until(() => LicenseConfirmed);
        }

        private void OnSeasonStats()
        {
            GameServices.PreloadUserData();
            ServerRewardModule.instance.RequestRewards();
            BankServices.InitializePurchasing(screen._isReload);
            if (GameSettings.loadFromAssets)
                StartLoadingAssets();
            else
                _localBundlesProcessed = true;
            // Set last, so the main line passes its wait for the season only after the rewards are
            // requested and the download has begun.
            _hasModules = true;
        }

        private void StartLoadingAssets()
        {
            var packages = Packages;
            // Missing required packages hold up the start until they are loaded. If only
            // background packages are missing, say 0 bytes required and 5000 in the background,
            // the start is released first and the rest is loaded without a failure callback.
            if (packages.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame) > 0)
            {
                // TryStopLoading locked the downloads when the second stage replaced the first.
                packages.LockedState = false;
                packages.LoadRequiredAssetsAndStartBackgroundLoading(AssetBundleLoadingFailed)
                    .Done(MarkPackagesProcessed)
                    .Fail(AssetBundleLoadingFailed);
                return;
            }
            MarkPackagesProcessed();
            if (packages.GetNotLoadedFileSize(AssetBundleLoadType.Background) <= 0)
                return;
            packages.LockedState = false;
            packages.LoadRequiredAssetsAndStartBackgroundLoading(null);
        }

        private void MarkPackagesProcessed()
        {
            // The flag belongs to this run and can be set at any time. The progress display
            // belongs to the screen, which a newer run may be using.
            _localBundlesProcessed = true;
            if (IsUnderway)
                screen._loadingAssetsProgress.Hide();
        }

        /// <summary>Also called for packages that fail later, in the background. Those don't stop the game.</summary>
        private void AssetBundleLoadingFailed()
        {
            if (_localBundlesProcessed || !IsUnderway)
                return;
            screen._loadingAssetsProgress.Hide();
            MvlClient.instance.HandleError(HasRoomForPackages() ? MvlError.MobileNetworkError : MvlError.InsufficientStorage);
        }

        private static bool HasRoomForPackages()
        {
            try
            {
                // Free space must exceed the missing size: with 100 bytes free and 100 missing,
                // the error is about storage, not the network.
                return new DriveInfo(Folders.Persistent).AvailableFreeSpace > Packages.GetNotLoadedFileSize(AssetBundleLoadType.BlockGame);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                // Counts as enough room, so the failure is reported as a network error.
                return true; // some network drives can't be asked
            }
        }

        /// <summary>No time limit: each download has its own.</summary>
        private IEnumerator AwaitPackages()
        {
            // A download that ends within this tenth of a second leaves the bar as it is.
            if (!_localBundlesProcessed)
                yield return Wait.Seconds(Poll);
            if (_localBundlesProcessed)
                yield break;
            screen.View.ResetLoadingBar();
            screen._loadingAssetsProgress.Show(); // on the bar, which has counted other things until now
            // A failure doesn't set the flag, so the loop ends only when the packages are there or
            // the task is stopped.
            while (!_localBundlesProcessed)
            {
                // The size check prevents a division by zero. With 400 to load and 100 left the
                // bar shows 100 * 300 / 400 = 75, and 100L keeps the product of large integer
                // sizes from overflowing an int.
                if (Packages.GetCurrentLoadProgress is { StartLoadSize: > 0 } progress)
                    UpdateLoadingState((int)(100L * (progress.StartLoadSize - progress.LeftLoadSize) / progress.StartLoadSize));
                yield return Wait.Seconds(Poll);
            }
        }

        /// <summary>Once in a program's life.</summary>
        private void SendLoadTime()
        {
            // Counted from OnStarted, so it includes the choice of a login. It is null after the
            // first report, and a restart sends nothing.
            if (screen._startTime is { } start)
                AnalyticsServices.SendGameLoadTime((float)(DateTimeModule.now - start).TotalSeconds);
            screen._startTime = null;
        }
    }
}
