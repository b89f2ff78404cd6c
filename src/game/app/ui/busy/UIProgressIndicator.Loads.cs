using Quorix.AssetBundles;

namespace Brevant;

public partial class UIProgressIndicator
{
    /// <summary>True while the player can neither press nor see anything: people of a story may pause between two lines.</summary>
    static bool IsWaitedFor =>
        Fade.IsOut()
        || InputManager.IsValid() && InputManager.I.UIBlocker.IsLocked && !SceneObject.FindAny<EventStage>().Exists();

    /// <summary>Watches the loads and downloads of bundles: each has a sign that comes when it takes longer, and stays a moment so that it doesn't flicker.</summary>
    sealed class AssetBundeLoadProgress(UIProgressIndicator indicator) : IResourceLoadHandler
    {
        const float LoadingLimit = 30;
        const float DownloadLimit = 180;

        readonly DelayedSign m_Loading = new(indicator.ShowLoading);
        readonly DelayedSign m_Downloading = new(() => indicator.ShowConnecting(false));
        bool m_LoadingFlag;

        /// <summary>Number of loads that had run for too long when the sign was given up. It only shows again when there are more.</summary>
        int m_LoadingMinCount;

        public void OnLateFrame()
        {
            if (m_Loading.HeldSeconds > LoadingLimit)
            {
                m_LoadingMinCount = AssetBundleLoader.GetNumberOfProcessings();
                AppLog.Asset.Error("force hide loading. count {0}", m_LoadingMinCount);
                m_Loading.Release();
            }
            if (m_Downloading.HeldSeconds > DownloadLimit)
            {
                AppLog.Asset.Error("force hide downloading. count {0}", AssetBundleLoader.GetNumberOfDownloads(false));
                m_Downloading.Release();
            }
            var isForced = m_LoadingFlag;
            m_LoadingFlag = false;
            if (indicator.IsShowProgress)
            {
                m_Downloading.Ask(false);
                m_Loading.Ask(false);
                return;
            }
            var processings = AssetBundleLoader.GetNumberOfProcessings();
            var downloads = processings > 0 ? AssetBundleLoader.GetNumberOfDownloads(false) : 0;
            m_LoadingMinCount = Math.Min(m_LoadingMinCount, processings);
            // A player who can go on meanwhile needs no sign over the screen; pictures that still load have their own.
            m_Downloading.Ask(downloads > 0 && IsWaitedFor);
            m_Loading.Ask(downloads == 0 && (isForced || processings > m_LoadingMinCount && IsWaitedFor));
        }

        public void OnLoad(string path, string name) => OnLoadBundle(path);

        public void OnLoadScene(string path, string sceneName) => OnLoadBundle(path);

        public void OnLoadBundle(string path) =>
            m_LoadingFlag |= AssetBundleLoader.Initialized && AssetBundleLoader.ForceSync;
    }

    /// <summary>Shows a sign that has been needed for a while. `Ask` runs in every frame.</summary>
    sealed class DelayedSign(Func<IDisposable> show)
    {
        const float ShowTime = 0.5f;
        const float HideTime = 0.2f;

        /// <summary>How many times sooner the sign appears while the player can't press anything.</summary>
        const float BlockedHurry = 3;

        IDisposable? m_Handle;
        float m_ShowTimer = ShowTime;
        float m_HideTimer = HideTime;

        public float HeldSeconds { get; private set; }

        public void Ask(bool isNeeded)
        {
            HeldSeconds = m_Handle is null ? 0 : HeldSeconds + Clock.RealDelta;
            if (isNeeded || m_Handle is null)
                m_HideTimer = HideTime;
            if (!isNeeded || m_Handle is not null)
                m_ShowTimer = ShowTime;
            if (isNeeded == (m_Handle is not null))
                return;
            if (isNeeded)
            {
                if (m_ShowTimer < 0)
                    m_Handle = show();
                else
                    m_ShowTimer -= Clock.RealDelta * (IsWaitedFor ? BlockedHurry : 1);
            }
            else if (m_HideTimer < 0)
                Release();
            else
                m_HideTimer -= Clock.RealDelta;
        }

        public void Release()
        {
            m_Handle?.Dispose();
            m_Handle = null;
            HeldSeconds = 0;
        }
    }
}
