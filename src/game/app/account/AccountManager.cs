using Quorix;

namespace Brevant;

/// Links the user with outside accounts, and finds his state again through them.
public class AccountManager : Singleton<AccountManager>;
