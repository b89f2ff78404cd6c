using System.Collections;
using System.Globalization;
using Brevant.Net;
using Quorix;
using Text = MessageId.MapData;

namespace Brevant;

/// <summary>Turns the steps that the user's device counts into miles. It exists only where a device counts steps.</summary>
public class MapHealthManager : Singleton<MapHealthManager>, ISuspendable
{
    /// <summary>Seconds. Steps older than this are never requested.</summary>
    const long LongestSpan = 86400;

    bool m_IsStarted;

    /// <summary>The time from which the next request counts steps.</summary>
    long m_StartTimeSec;

    /// <summary>Both the player and his device have allowed to count steps.</summary>
    public bool UseHealthCare { get; private set; }
    public bool IsNativeAvailable => AppHealthManager.IsAvailable;
    public bool IsEnableMileage => MasterDataManager.IsValid() && MasterDataManager.I.IsActiveMileage;
    static MapSaveData Saved => SaveData.I.Map;

    protected override void OnRelease()
    {
        m_IsStarted = false;
        SaveTimeData();
        AppHealthManager.Dispose();
    }

    /// <summary>Explains the counting of steps the first time, asks the device for permission, and begins to count.</summary>
    public void CheckAuth(Action<bool> onComplete) => Run(Check(onComplete));

    IEnumerator Check(Action<bool> onComplete)
    {
        if (!m_IsStarted && (Saved.MileageUseHealthData || Saved.MileageHealthConfirmation))
        {
            if (IsNativeAvailable)
                yield return Ask();
            Saved.SetMileageUseHealthData(UseHealthCare);
            Saved.SetMileageHealthConfirmation(false);
        }
        StartStepCount();
        onComplete(UseHealthCare);
    }

    IEnumerator Ask()
    {
        if (Saved.MileageHealthConfirmation)
            yield return Tell(Text.MileageHealthConfirmMsg);
        if (!AppHealthManager.GetFitPackageInstalled)
        {
            yield return Tell(Text.MileageHealthHasnotPackageMsg);
            yield break;
        }
        yield return WaitFor.Callback(done =>
            AppHealthManager.RequestAuthorization(isAllowed =>
            {
                UseHealthCare = isAllowed;
                done();
            })
        );
    }

    /// <summary>Shows a message with the name of the app that counts steps on this device.</summary>
    static IWait Tell(Text message)
    {
        var text = MessageDataManager.I.GetMessage(
            message,
            MessageDataManager.I.GetMessage(Text.MileageHealthAppNameAndroid)
        );
        return WaitFor.Callback(done => UIManager.I.OpenOkDialog("", text, done));
    }

    public void StartStepCount()
    {
        if (!m_IsStarted && UseHealthCare && IsNativeAvailable && AppHealthManager.IsAuthorized)
            (m_IsStarted, m_StartTimeSec) = (true, StartTimeSecond);
    }

    public void StopStepCount()
    {
        if (!m_IsStarted)
            return;
        m_IsStarted = false;
        m_StartTimeSec = 0;
        Saved.SetMileageHealthStart("");
    }

    static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();

    /// <summary>The time until which steps were counted on the last visit, but no longer ago than `LongestSpan`.</summary>
    static long StartTimeSecond =>
        long.TryParse(Saved.MileageHealthStart, CultureInfo.InvariantCulture, out var stored) && stored > 0
            ? Math.Max(stored, Now - LongestSpan)
            : Now;

    public void SaveTimeData()
    {
        if (!SaveData.IsValid())
            return;
        if (m_StartTimeSec > 0)
            Saved.SetMileageHealthStart(m_StartTimeSec.ToString(CultureInfo.InvariantCulture));
        SaveData.I.Save();
    }

    /// <summary>Calls back with the steps since the last request that returned any, and the start and end of that time. All are 0 when none are counted.</summary>
    public void RequestSteps(Action<int, long, long> onComplete)
    {
        if (!m_IsStarted || !UseHealthCare || !IsNativeAvailable)
        {
            onComplete(0, 0, 0);
            return;
        }
        var from = m_StartTimeSec;
        AppHealthManager.RequestStepCount(from, Now, (steps, until) =>
        {
            if (steps > 0)
                m_StartTimeSec = until;
            onComplete(steps, from, until);
        });
    }

    /// <summary>Waits for the steps that the player himself has walked since the last visit, for a request that tells the server. Where none are counted it takes nothing.</summary>
    public static IEnumerator TakeSteps(Action<TimestampedSteps> take)
    {
        if (!IsValid())
            yield break;
        var isAnswered = false;
        I.RequestSteps(
            (steps, from, until) =>
            {
                if (steps > 0)
                    take(
                        new TimestampedSteps
                        {
                            From = from,
                            To = until,
                            Steps = steps,
                        }
                    );
                isAnswered = true;
            }
        );
        yield return WaitFor.Until(() => isAnswered);
    }

    /// <summary>The player may have withdrawn the permission while he was away from the game.</summary>
    public void OnSuspended(bool suspended)
    {
        if (!m_IsStarted)
            return;
        if (suspended)
            SaveTimeData();
        else if (!AppHealthManager.IsAuthorized)
        {
            UseHealthCare = false;
            StopStepCount();
        }
    }

    /// <summary>Called by the switch in the settings.</summary>
    public void SetMenuOptionUseMileageStep(bool isUsed, Action<bool> onComplete)
    {
        Saved.SetMileageUseHealthData(isUsed);
        if (!isUsed)
        {
            StopStepCount();
            UseHealthCare = false;
            onComplete(false);
            return;
        }
        CheckAuth(isAllowed =>
        {
            var result = isAllowed
                ? Text.MileageHealthConfirmResultSuccess
                : Text.MileageHealthConfirmResultFailedAndroid;
            UIManager.I.OpenOkDialog(
                "",
                MessageDataManager.I.GetMessage(Text.MileageHealthConfirmTitle)
                    + MessageDataManager.I.GetMessage(result)
            );
            onComplete(isAllowed);
        });
    }
}
