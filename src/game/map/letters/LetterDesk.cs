/*
 * Runs the writing of letters from the choice of a theme to the notice that one was sent. Open
 * registers a talk to be played once, asks the server for the themes and pushes the post office
 * screen, whose OnSend leads to Send. After each letter the player returns to that screen, and
 * only leaving it, or a missing answer, reaches Close, which takes the registration back and calls
 * onClose.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>Letters to performers, written in a post office or at a post box.</summary>
public static class LetterDesk
{
    /// <summary>
    /// Shows the themes to write about. `onClose` is called when the player is done, and also when the server doesn't answer.
    /// However many letters he writes, he is thanked once.
    /// </summary>
    public static void Open(
        IMapUIStacker screens,
        IDispatcher dispatcher,
        string placeName,
        bool isPostBox,
        Action onClose,
        Action? onShop = null
    )
    {
        // Undoes the registration made below, so each way out of Open has to end here.
        void Close()
        {
            dispatcher.Dispatch(
                MapGeneralEventManager.ReceiveEvent.UnRegisterOncePlayType,
                MapGeneralTalkType.SendLetter
            );
            onClose();
        }

        // Registered once for the whole visit and not in Send, so the number of letters makes no
        // difference.
        dispatcher.Dispatch(MapGeneralEventManager.ReceiveEvent.RegisterOncePlayType, MapGeneralTalkType.SendLetter);
        MapNetworkLetterSettingList.Request(
            new()
            {
                IsPost = isPostBox,
                OnSuccess = response =>
                {
                    screens.Push<UIMapPostOffice>(
                        UIMapPostOffice.AssetPath,
                        new UIMapPostOffice.Param
                        {
                            Dispatcher = dispatcher,
                            UIStacker = screens,
                            ShopName = placeName,
                            LetterTitles =
                            [
                                MessageDataManager.I.GetMessage(MessageId.MapData.LetterItemTitleChara1),
                                MessageDataManager.I.GetMessage(MessageId.MapData.LetterItemTitleChara2),
                                MessageDataManager.I.GetMessage(MessageId.MapData.LetterItemTitleChara3),
                            ],
                            LetterSettings = response.LetterSettings ?? [],
                            OnClose = () => screens.Pop(Close),
                            OnSend = (letter, text) => Send(screens, letter, text),
                            OnShop = onShop,
                        }
                    );
                },
                OnComplete = isAnswered =>
                {
                    // After an answer the post office screen calls Close when it is left; calling
                    // it here too would run onClose twice.
                    if (!isAnswered)
                        Close();
                },
            }
        );
    }

    /// <summary>
    /// The token is made anew for each call, and the gold is counted before the request goes out.
    /// </summary>
    static void Send(IMapUIStacker screens, LetterSetting letter, string text) =>
        NetworkManager.I.Request(
            new LetterSendApi
            {
                Param =
                {
                    LetterSettingId = letter.LetterSettingId,
                    Message = text,
                    BeforeGoldAmount = UserManager.I.GetCurrentTotalGoldCount(),
                    Token = Utility.GenerateRandomString(32),
                },
                OnSuccess = response =>
                {
                    // The draft is emptied only after success, so a letter that couldn't be sent
                    // keeps its text.
                    SaveData.I.Map.SetLetterDraft(letter, "");
                    SaveData.I.Save();
                    // Changes the given letter in place, so whoever holds it sees the new
                    // description and end. Without a new setting it stays as it was.
                    if (response.LetterSetting is { } next)
                    {
                        letter.Description = next.Description;
                        letter.EndAt = next.EndAt;
                    }
                    // OnSent goes back to the post office screen instead of closing it, so the
                    // player can write another letter.
                    screens.Push<UILetterSent>(
                        UILetterSent.AssetPath,
                        new UILetterSentParam
                        {
                            PellomaId = letter.PellomaId,
                            LiveInfo = response.Live,
                            OnSent = () => screens.PopTo<UIMapPostOffice>(param: new() { isParallel = true }),
                        }
                    );
                },
            }
        );
}
