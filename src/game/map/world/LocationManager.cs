/*
 * Keeps the player's place up to date from the device's location service. StartLocation goes
 * through permission, the device's location switch and the start of the service, in that order,
 * and ends either with a first fix or with m_IsError set and a dialog shown. From then on OnFrame
 * copies the newest fix every few seconds for as long as the service runs. Both ways meet in
 * ReadFix, which writes the place that CurrentLatLng gives out.
 */
using System.Collections;
using Brevant.Plugins;
using Quorix.FutureEx;
using Quorix.Plugins;
using static MessageId;

namespace Brevant;

/// <summary>Finds out where the player is, and tells him what is in the way: a permission, a switch, a device that doesn't know.</summary>
public class LocationManager : Component, IMapLocationListener
{
    const float LongestStart = 30;

    readonly float m_DesiredAccuracyInMeters = 10;
    readonly float m_UpdateDistanceInMeters = 10;
    readonly float GPS_POLLING_TIME = 2;
    LocationFix m_CurrentLocationInfo;
    LatLng m_CurrentLatLng;
    bool m_IsError;
    /// <summary>
    /// Counts down by Clock.Delta, and a fix is read in the frame that finds it below zero. With
    /// frames of 0.5 it goes from 2 to -0.5 in five frames, and the sixth reads.
    /// </summary>
    float m_PollingTime;
    /// <summary>
    /// Held while the connecting indicator is shown; null otherwise, or if there is no indicator.
    /// </summary>
    IDisposable? m_LockHandle;

    public LatLng CurrentLatLng => m_CurrentLatLng;
    public bool IsError => m_IsError;

    public void Init() => m_PollingTime = GPS_POLLING_TIME;

    public void StopLocation() => Location.Stop();

    public IEnumerator StartLocation()
    {
        if (!UserPermissionUtility.HasPermission(UserAuthType.Location))
        {
            // A coroutine can't return a value, so the answer comes back through this captured
            // variable.
            var isGranted = false;
            yield return AskPermission(granted => isGranted = granted);
            if (!isGranted)
            {
                m_IsError = true;
                yield break;
            }
        }
        if (!Location.IsEnabled)
        {
            yield return OfferSwitch();
            yield break;
        }
        Location.Start(m_DesiredAccuracyInMeters, m_UpdateDistanceInMeters);
        m_LockHandle = UIManager.I.Indicator?.ShowConnecting(true);
        var start = Clock.RealTime;
        // Ends on any change of state or when the time is up. A service that is still starting by
        // then takes the failure branch and is stopped.
        while (Location.State == LocationState.Starting && Clock.RealTime - start < LongestStart)
            yield return null;
        if (Location.State == LocationState.Running)
        {
            yield return WaitFor.Seconds(1);
            ReadFix();
            // The one place that clears the error, so a refused or failed start stays visible
            // until a later one succeeds.
            m_IsError = false;
        }
        else
        {
            Location.Stop();
            yield return Show(CommonData.LocationFailedToLocate);
            m_IsError = true;
        }
        EndConnectAndLock();
    }

    /// <summary>Asks for the permission. The first time the player reads why before, and what he can do after a refusal; later he is shown the way into the settings.</summary>
    IEnumerator AskPermission(Action<bool> answered)
    {
        var reason = MessageDataManager.I.GetMessage(CommonData.PermissionLocationUseDialogMessage);
        var isFirst = !SaveData.I.Permission.IsLocationExplained;
        if (isFirst)
        {
            // Saved before the dialog opens, so the explanation counts as given even if the app
            // ends while it is open.
            SaveData.I.Permission.SetIsLocationExplained(true);
            SaveData.I.Save();
            yield return Show(CommonData.PermissionLocationUseDialogMessage);
        }
        var request = UserPermissionUtility.RequestPermission(UserAuthType.Location, "", reason);
        var isGranted = false;
        request.ObserveSuccess(granted => isGranted = granted);
        yield return request.WaitForCompletion();
        // The caller has the answer now, but goes on only when the dialogs below are closed.
        answered(isGranted);
        if (isGranted)
            yield break;
        if (isFirst)
            yield return Show(CommonData.PermissionLocationErrorMessage);
        else
        {
            yield return Show(CommonData.PermissionLocationUseDialogMessage);
            yield return PermissionErrorDialog();
        }
    }

    static IEnumerator PermissionErrorDialog() =>
        Offer(CommonData.PermissionLocationOpenSettingConfirmMessage, UserPermissionUtility.OpenSettings);

    /// <summary>
    /// Not an iterator itself: the service is stopped and the error set at the call, and only the
    /// question is left to the returned enumerator.
    /// </summary>
    IEnumerator OfferSwitch()
    {
        Location.Stop();
        m_IsError = true;
        return Offer(CommonData.PermissionLocationUnabledErrorMessage, () =>
        {
            if (!NativeLocation.IsInitialized)
                NativeLocation.Initialize();
            NativeLocation.OpenSettings();
        });
    }

    static IWait Show(CommonData message) => UIManager.I.OpenSystemDialog("", message).WaitForCompletion();

    static IEnumerator Offer(CommonData question, Action open)
    {
        var answer = UIManager.I.OpenSystemConform("", MessageDataManager.I.GetMessage(question));
        answer.ObserveSuccess(isYes =>
        {
            if (isYes)
                open();
        });
        yield return answer.WaitForCompletion();
    }

    void ReadFix()
    {
        m_CurrentLocationInfo = Location.Last;
        // As floats, longitudes beyond 128 degrees move in steps of about 0.000015 degrees, some
        // 1.7 metres at the equator.
        m_CurrentLatLng = new((float)m_CurrentLocationInfo.Latitude, (float)m_CurrentLocationInfo.Longitude);
    }

    /// <summary>
    /// May be called repeatedly, since the handle is cleared after the first time.
    /// </summary>
    void EndConnectAndLock()
    {
        m_LockHandle?.Dispose();
        m_LockHandle = null;
    }

    protected override void OnFrame()
    {
        if (Location.State != LocationState.Running)
            return;
        if (m_PollingTime < 0)
        {
            ReadFix();
            m_PollingTime = GPS_POLLING_TIME;
        }
        m_PollingTime -= Clock.Delta;
    }

    /// <summary>
    /// Frees the indicator if the object goes while StartLocation is still waiting.
    /// </summary>
    protected override void OnDestroyed() => EndConnectAndLock();
}
