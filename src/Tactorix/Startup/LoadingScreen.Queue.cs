/*
 * Takes a start from the login to the loaded profile, tables and package list, then hands it to
 * the second stage. LoadingQueue runs the steps in a fixed order, because later ones use what
 * earlier ones brought: the table requests carry a header from the profile, and the player's
 * modules need the tables. A step typically sends its requests with callbacks that set flags of
 * this run, then yields until those flags are true. LoadingScreen reads the public flags to tell
 * the rest of the game how far the start has come.
 */
using System.Collections;
using Tactorix.Analytics;
using Tactorix.Assets.Packages;
using Tactorix.Config.Texts;
using Tactorix.Meta.Tutorial;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Startup.Accounts;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Pools;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Startup.LoadingTasks;

namespace Tactorix.Startup;

public sealed partial class LoadingScreen
{
    /// <summary>
    /// One start of the game, from the login to the hub. Its steps wait for flags that are set when services respond. Each start has its
    /// own flags, so a late response to an earlier start changes nothing. This file is the first stage: login, texts, profile, tables.
    /// </summary>
    private sealed partial class LoadingRun(LoadingScreen screen)
    {
        /// <summary>Seconds to wait for things the game can do without.</summary>
        private const float SignInPatience = 10, PicturePatience = 5;

        /// <summary>
        /// Uptime in milliseconds when the ping began. The second stage subtracts it for its log
        /// line, so the time in which the player chose a login isn't counted.
        /// </summary>
        private long _totalTimer;
        /// <summary>
        /// These only ever turn true. A new start gets a new run instead of a reset.
        /// </summary>
        private bool _pingRecieved, _localizationLoaded, _hasSession, _parentLoaded, _switchBg;

        /// <summary>
        /// Stays readable after the hand-over, since both stages belong to the same run.
        /// </summary>
        public bool ProfileLoaded { get; private set; }

        /// <summary>
        /// Together with ProfileLoaded this opens canInitPayment, even before the list of packages
        /// is there.
        /// </summary>
        public bool ConfigsLoaded { get; private set; }

        public bool StaticLoaded { get; private set; }

        /// <param name="showButtons">Offers the login.</param>
        public IEnumerator LoadingQueue(Action? showButtons)
        {
            Device.KeepAwake = true;
            yield return null;
            if (Device.Platform == PlatformKind.Ios)
                yield return AskForTracking();
            Log.Info("LoadLog: Start LoadingQueue");
            if (screen._loadingStarted)
                yield break;
            // Relogin waits for this flag before it shows the login buttons. TryStopLoading clears
            // it, so a start that was stopped doesn't block the next one.
            screen._loadingStarted = true;
            yield return ChooseLogin(showButtons);
            yield return Ping();
            yield return SignIn();
            yield return LoadProfile();
            yield return LoadTables();
            yield return Wait.Seconds(0.2f);
            screen.View.SwitchToEventPicture().Done(() => _switchBg = true);
            yield return AwaitAtMost(PicturePatience, () => _switchBg, "the event's picture");
            // Comes before the account's attributes are updated, because they include the player's
            // name.
            NameModule.instance.TrySetDefaultNameAndUpdateCountry();
            AccountsManager.UpdateAccountAttributes(
                LoginHelper.GetCurrentLoginId(), NameModule.instance.PlayerName, ProfileHandler.Redeem, NameModule.MyProfileId);
            // Both loaders go on working during the second stage, where AwaitTemplates polls their
            // progress.
            WindowLoader.instance!.InitRequests();
            EffectsLoader.instance!.CreateResourceRequests();
            Log.Warning("LoadLog: StartGameWhenReady");
            // Must stay the last step: StartLoadingQueue stops the running task, which is this
            // one. It also clears _loadingStarted and locks the package downloads, so the second
            // stage has to unlock them.
            StartLoadingQueue(StartGameWhenReady());
        }

        private static IEnumerator AskForTracking()
        {
            Log.Info("LoadLog: Wait for AppTrackingTransparency authorization");
            var isAnswered = false;
            // The callback tells only that there is an answer, not which, so the start goes on
            // either way.
            DeviceServices.Tracking.RequestAuthorization(() => isAnswered = true);
            yield return Wait.Until(() => isAnswered);
        }

        private static void InitializeBundleManager()
        {
            // After a restart the manager is still registered, so it gets its data anew instead of
            // being registered twice.
            if (Locator.HasService<IBundleManager>())
                Locator.Require<IBundleManager>().ReInitData(StaticContentHandler.Instance, StaticContentHandler.Instance);
            else
                Locator.Register<IBundleManager>(LocalPackages.NewManager(new AssetBundlesConstants()));
        }

        private IEnumerator ChooseLogin(Action? showButtons)
        {
            // The two time limits add up: if neither the switches nor the sign-in turn up, the
            // login is offered after about 20 seconds.
            yield return AwaitAtMost(SignInPatience, () => SceneItem.FindNode<TestUtilFunctions>() != null, "the test switches");
            yield return AwaitAtMost(SignInPatience, () => screen._socialInited, "the platform's sign-in");
            // Null when SetButtonState has already offered the login, on a reload without one.
            // Otherwise ShowButtons asks the player or continues with the login chosen earlier.
            showButtons?.Invoke();
            yield return Wait.Until(IsIdInitialized); // no time limit: the player is choosing
            Log.Info("LoadLog: IsIdInitialized");
            LocatorModule.RegisterServices();
            yield return Await(() => !WaitingForCheckVersion, "the version check");
        }

        private IEnumerator Ping()
        {
            _totalTimer = Time.UptimeMs;
            MvlClient.instance.Init(empty: false);
            AnalyticsServices.StartSessions();
            ApplicationInfoHandler.Instance.Ping(() => _pingRecieved = true);
            // Done while the ping is under way. The second stage fetches the manager with Require,
            // so it has to be registered by then.
            InitializeBundleManager();
            yield return Await(() => _pingRecieved, "the ping");
        }

        private IEnumerator SignIn()
        {
            var texts = Localization.instance;
            // Texts and session are requested side by side and may arrive in either order, so one
            // wait below covers both flags.
            texts.LoadAvailableLanguages()
                .Done(Guard(() => texts.LoadLocalizationOnStart(() => _localizationLoaded = true, clearSessionInfo: true)));
            texts.StartingTime = DateTimeModule.ServerNow;
            ProfileHandler.Instance.GetParentProfile((profileId, sessionId) =>
            {
                MvlClient.instance.SetSession(profileId, sessionId);
                _hasSession = true;
            });
            Locator.Register<IStartGameResolver>(new StartGameResolver(Locator.GetService<IVideoclipPlayerController>()));
            TutorialServices.InitializeMatchTypeProviders();
            AnalyticsServices.CreateStatistics();
            TutorialServices.InitializeTutorialRoot();
            Log.Info("Waiting for pools created.");
            InstantiateHelper.instance.Initialize(StartPools.All);
            yield return Await(() => _localizationLoaded && _hasSession, "the texts and the session");

            // Its question needs the texts.
            LinkAccountsHelper.CheckProgress(() => _parentLoaded = true);
            yield return Await(() => _parentLoaded, "the linked accounts");
            Log.Info("_parentLoaded = true");
        }

        private IEnumerator LoadProfile()
        {
            Localization.instance.StartingTime = DateTimeModule.ServerNow;
            // The condition in the second argument already holds here, because SignIn has waited
            // for the linked accounts.
            ProfileHandler.Instance.LoadProfile(() => ProfileLoaded = true, () => _parentLoaded);
            yield return Await(() => ProfileLoaded, "the profile");
            Initializer.WaitForOneFrame(AnalyticsServices.InitAttribution);
        }

        private IEnumerator LoadTables()
        {
            // The group is read from the profile and has to be in the header before the tables are
            // requested, so this can't move ahead of LoadProfile.
            MvlHeaders.instance.SetHeader(MvlHeaders.AbTestGroup, ProfileHandler.Instance.AbTestGroup);
            XmlHelpersInitializer.instance.StartLoadAll(() => ConfigsLoaded = true, useVisual: true);
            yield return Await(() => ConfigsLoaded, "the tables");
            Log.Info("_configsLoaded = true");
            GameServices.RegisterPlayer();
            Initializer.SaveAccountData(); // into the player's modules, which need the tables

            screen.View.StartLoadingEventPicture();
            LoadAssetsFromServer();
            yield return Await(() => StaticLoaded, "the list of packages");
            Log.Info($"_configsLoaded:{ConfigsLoaded} _profileLoaded:{ProfileLoaded} _staticLoaded:{StaticLoaded}");
        }

        /// <summary>
        /// Both branches end in MarkReady. Without packages from the server it runs at once, and
        /// the caller's wait finds StaticLoaded already true.
        /// </summary>
        private void LoadAssetsFromServer()
        {
            Log.Info($"GameSettings.loadFromAssets{GameSettings.loadFromAssets}");
            if (GameSettings.loadFromAssets)
                StaticContentHandler.Instance.GetAllStaticContentInfo(MarkReady);
            else
                MarkReady();

            void MarkReady()
            {
                Log.Info("_staticLoaded = true");
                StaticLoaded = true;
            }
        }
    }
}
