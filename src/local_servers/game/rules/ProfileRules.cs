/*
 * Shows and edits what a user tells about himself, and takes his pictures. Edits go through Edit,
 * which changes the call's user, reports him with call.Change and returns him for the answer.
 * Texts checks names and introductions, and Pictures keeps the images and gives back what is
 * stored as their URL. Only the profile picture can cost gold, and its price depends on a saved
 * PictureCount. Profile also serves people other than the caller, whom FindPerson looks up.
 */
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The user's name, birthday and pictures, and what others see of them.</summary>
static class ProfileRules
{
    const int PictureGold = 100;

    public static void AddTo(Rules rules)
    {
        rules.Add<ProfileShowRequest, ProfileShowResponse>(
            (call, request, answer) =>
            {
                answer.UserProfile = Profile(call, request.TargetUserId);
                // This is the price for the caller, even when he looks at somebody else's profile.
                answer.ChangeProfileImageCostItem = NextPicture(call);
            }
        );
        rules.Add<ProfileChangeProfileRequest, ProfileChangeProfileResponse>(
            (call, request, answer) => answer.User = Edit(call, user =>
                {
                    user.Name = Texts.Accept(TextValidationType.UserName, request.Name);
                    user.Introduction = Texts.Accept(TextValidationType.UserIntroduction, request.Introduction);
                    // The nickname is optional: without one in the request the old one stays,
                    // whereas name and introduction are always set.
                    if (request.Nickname is not null)
                        user.Nickname = Texts.Accept(TextValidationType.UserNickname, request.Nickname);
                    // An id that belongs to no performer is passed over without a refusal, and the
                    // old choice stays.
                    if (call.Master.Performers.Any(performer => performer.PellomaId == request.PellomaId))
                        user.BelongPellomaId = request.PellomaId;
                    // Month or day alone is enough to get here; Birthday then takes the missing
                    // one as 0 and refuses it, unless a birthday is already set. A year alone
                    // changes nothing.
                    if (request.BirthMonth is not null || request.BirthDay is not null)
                        user.Birthday = Birthday(user, request);
                })
        );
        rules.Add<UserChangeNameRequest, UserChangeNameResponse>(
            (call, request, answer) =>
                answer.User = Edit(call, user => user.Name = Texts.Accept(TextValidationType.UserName, request.Name))
        );
        rules.Add<UserChangeIntroductionRequest, UserChangeIntroductionResponse>(
            (call, request, answer) =>
                answer.User = Edit(call, user =>
                    user.Introduction = Texts.Accept(TextValidationType.UserIntroduction, request.Introduction)
                )
        );
        rules.Add<TutorialDividedFlagUpRequest, TutorialDividedFlagUpResponse>(
            (call, request, answer) =>
            {
                Lessons.End(call, request.Flag);
                answer.User = call.User;
            }
        );

        // A portrait of the robot is free, and so is the first picture of one's own.
        rules.Add<ProfileUploadRequest, ProfileUploadResponse>(
            (call, request, answer) =>
            {
                if (request.IsLocalImage)
                {
                    // The price must be asked for before the count is saved, since NextPicture
                    // goes by whether that record exists. The first own picture therefore costs 0,
                    // and the NextCostItem sent afterwards is already 100. Payment also comes
                    // before the picture is kept.
                    call.PayGold(NextPicture(call).Amount, request.BeforeGoldAmount);
                    call.Save(new PictureCount { Own = 1 + (call.Find<PictureCount>()?.Own ?? 0) });
                }
                answer.User = Edit(call, user => user.ProfileImageUrl = Pictures.Keep(call, request.ImageBase64));
                answer.NextCostItem = NextPicture(call);
            }
        );
        rules.Add<ProfileUploadHeaderRequest, ProfileUploadHeaderResponse>(
            (call, request, answer) =>
                answer.User = Edit(call, user => user.ProfileHeaderImageUrl = Pictures.Keep(call, request.ImageBase64))
        );

        // Lets the client try a text without storing it. The fault is looked for in the tidied
        // text, and FixedText is set only if tidying changed something.
        rules.AddOpen<ValidationValidateTextRequest, ValidationValidateTextResponse>(
            (_, request, answer) =>
            {
                var tidy = Texts.Tidy(request.Text);
                answer.ErrorMessage = Texts.Fault(request.TextValidationType, tidy) ?? "";
                answer.FixedText = tidy == request.Text ? null! : tidy;
            }
        );
    }

    /// <summary>
    /// The change runs before call.Change, so a Refusal thrown by a text or birthday check means
    /// that call.Change is never reached.
    /// </summary>
    static User Edit(Call call, Action<User> change)
    {
        var user = call.User;
        change(user);
        call.Change(user);
        return user;
    }

    /// <summary>Set once, and it must be a day of the calendar.</summary>
    static Birthday Birthday(User user, ProfileChangeProfileRequest request)
    {
        // A birthday already set is returned as it is, so a later request with another date is
        // ignored, not refused, and its other edits still go through.
        if (user.Birthday is { BirthMonth: > 0 } set)
            return set;
        var (year, month, day) = (request.BirthYear ?? 0, request.BirthMonth ?? 0, request.BirthDay ?? 0);
        const int LeapYear = 2000;
        // The month is tested first because DaysInMonth throws for one outside 1 to 12, as it does
        // for a year outside 1 to 9999. Without a usable year the leap year stands in: 29 February
        // passes with no year given, but is refused for 2023, which has only 28 days.
        if (
            month is < 1 or > 12
            || day < 1
            || day > DateTime.DaysInMonth(year is > 0 and < 10000 ? year : LeapYear, month)
        )
            throw new Refusal(ErrorType.Notification, "その日は、カレンダーにありません。");
        return new Birthday
        {
            BirthYear = year,
            BirthMonth = month,
            BirthDay = day,
        };
    }

    /// <summary>
    /// Only the presence of the record sets the price, not the number in it.
    /// </summary>
    static CommonItem NextPicture(Call call) =>
        new() { Type = CommonItemType.Gold, Amount = call.Find<PictureCount>() is null ? 0 : PictureGold };

    /// <summary>A user, or a neighbour.</summary>
    public static User FindPerson(Call call, string? id) =>
        call.Server.Store.Find<User>(id ?? "")
        ?? Array.Find(call.Master.Neighbours, other => other.Id == id)
        ?? throw new Refusal(ErrorType.Notification, "この人は、もう町にいません。");

    public static UserProfile Profile(Call call, string? id)
    {
        var store = call.Server.Store;
        var user = FindPerson(call, id);
        return new UserProfile
        {
            Name = user.Name,
            Introduction = user.Introduction,
            Rank = user.RankGauge.Level,
            CreatedAt = user.CreatedAt,
            ProfileImageUrl = user.ProfileImageUrl,
            ProfileHeaderImageUrl = user.ProfileHeaderImageUrl,
            UserPellomaStatusList = [.. store.All<UserPellomaStatus>(user.Id)],
            Pellomas = FanRules.PerformersFor(call, user),
            UserGameRecord = GameRecords.Of(store, user),
        };
    }

    /// <summary>How many pictures of their own a user has put up.</summary>
    [Serializable]
    public class PictureCount
    {
        /// <summary>
        /// Counts uploads marked as local images; portraits and header pictures don't touch it.
        /// </summary>
        public int Own;
    }
}
