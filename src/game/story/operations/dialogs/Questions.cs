/*
 * Builds the question screen that dialog operations share, fills in its texts and turns its clicks
 * into a single call of onAnswer.
 */
using Quorix;
using Quorix.UGUIExtension;

namespace Brevant.EventOperations;

static class Questions
{
    /// <summary>Opens a question. `onAnswer` gets the index of the first answer, and a future that completes when the screen has closed.</summary>
    public static IFuture<UIEventDialog> Ask(
        this EventContext ctx,
        string title,
        string chara,
        string charaName,
        string[] answers,
        Action<int, IFuture<IStackableUI?>> onAnswer
    )
    {
        var manager = ctx.Mgr!;
        var isAnswered = false;
        // A charaName that is given wins; otherwise the name is looked up by chara, and it stays
        // empty when the lookup yields null.
        return manager.UIStacker!.Push<UIEventDialog>(
            UIEventDialog.AssetPath,
            new UIEventDialogParam
            {
                Title = TalkUtil.ReplaceMessage(title, TalkUtil.GetUserName()),
                Chara = chara,
                CharaName = charaName != "" ? charaName : manager.CharaPreData?.GetCharaName(chara) ?? "",
                ButtonText = answers,
                TalkData = manager.TalkData,
                canHideAnimation = false,
                OnClick = answer =>
                {
                    if (isAnswered)
                        return;
                    isAnswered = true;
                    // Pop runs before onAnswer is entered, so the caller gets the future of a
                    // closing that has already begun.
                    onAnswer(answer, manager.UIStacker.Pop());
                },
            }
        );
    }
}
