/*
 * Takes an unregistered user from the start button to the end of this state. OpenRegisterTerm
 * shows the terms, unless that step is already cleared, and agreeing leads to BeginOpening. That
 * strips the stacker down to the background, loads the transition bundle, asks for tracking
 * consent and then calls Download, which picks by saved tutorial step when StateEvent.End is
 * dispatched.
 */
using Brevant.Net;
using Quorix.FutureEx;
using OpeningTutorialStep = Brevant.TutorialSaveData.OpeningTutorialStep;

namespace Brevant;

/// <summary>A new user: the terms, and what he needs for the opening.</summary>
public partial class TitleStateEntrance
{
    const string TransitionPath = "Map/Transition/ui_transition_pellGate_pink";

    void OpenRegisterTerm()
    {
        var progress = SaveData.I.Tutorial;
        if (progress.IsClearedOpeningStep(OpeningTutorialStep.Term))
        {
            BeginOpening();
            return;
        }
        NetworkManager.I.Request(
            new TosTermsApi(),
            response =>
                m_uiStacker!.Push<UIRegisterTerm>(
                    UIRegisterTerm.AssetPath,
                    new UIRegisterTermParam
                    {
                        Terms = response.Terms,
                        OnPushBackButton = () =>
                        {
                            m_uiStacker.Pop();
                            // The press on start has hidden the title's buttons, so going back
                            // must enable them again. A failed request for the terms does the
                            // same.
                            EnableProcess();
                        },
                        OnPushAgreeButton = () =>
                        {
                            progress.SetOpeningStep(OpeningTutorialStep.OpeningLive);
                            SaveData.I.Save();
                            // The agreement is sent without waiting for an answer; the saved step
                            // is what the next start reads.
                            NetworkManager.I.Request(new TosAgreeTermsApi());
                            BeginOpening();
                        },
                    }
                ),
            EnableProcess
        );
    }

    /// <summary>Begins the opening when the user has agreed.</summary>
    void BeginOpening() =>
        m_uiStacker!
            .PopTo<UITitleMainBg>()
            .ObserveComplete(() =>
                ResourceManager
                    .I.LoadBundle(TransitionPath)
                    .ObserveSuccess(_ => TrackingConsentUtil.OpenDialog(Download))
            );

    /// <summary>Downloads the game's data. The first lives begin as soon as the player knows the size; what follows them waits for all data.</summary>
    void Download()
    {
        void End() => Manager.Dispatch(StateEvent.End);
        var progress = SaveData.I.Tutorial;
        // Movie is tested first, so a user who has cleared both steps ends at once without a
        // downloader. With the tests swapped he would wait for all data.
        if (progress.IsClearedOpeningStep(OpeningTutorialStep.Movie))
            End();
        else if (progress.IsClearedOpeningStep(OpeningTutorialStep.OpeningLive))
            CommonObjects.I.Object.Add<TitleDownloader>().Setup(null, End);
        else
            CommonObjects.I.Object.Add<TitleDownloader>().Setup(End, null);
    }
}
