/*
 * Works out the player's age from three typed fields and reports it with a result. OnClickConfirm
 * checks the date, then either finishes at once or, in age-gate-only mode for an age below the
 * configured limit, registers the child with the server first. While that runs, _closeEnabled is
 * false and blocks both a second confirm and Close. Each server path leads to Finish, which
 * answers and ends the dialog, or to Complain, which shows the error and then lets the player try
 * again.
 */
using System.Globalization;
using Honeymoor.Engine.Ui;
using Honeymoor.Engine.Ui.Kit;

namespace Korvath.Service.Internal;

/// <summary>Asks for the birthday. Where a child's age is all that has to be known, it tells the server itself.</summary>
public sealed class TermsOfServiceCoppaAgeDialog(
    Dialog dialog, InputField monthInputField, InputField dayInputField, InputField yearInputField, Button confirmButton, Control inProgressUi)
    : TermsDialog<(IResult Result, int Age)>(dialog)
{
    public const string RESOURCE_PATH = "TermsOfService/UI/TermsOfServiceCoppaAgeDialog";

    /// <summary>The server knows the child from another device.</summary>
    private const int RegisteredBefore = 1002;

    private bool _useAgeGateOnly;
    private bool _closeEnabled = true;

    internal static IResult UserCanceled => ResultFactory.CreateResult(30017607, "user canceled");

    protected override (IResult Result, int Age) Refusal => (UserCanceled, 0);

    private static ITermsOfServiceServer Server => Service.GetTermsOfService().GetExtension().GetServer();

    /// <param name="defaultDate">Stands in the fields; the first of all days leaves them empty.</param>
    public static void Create(DateTime defaultDate, ResultDelegate<IResult, TermsOfServiceCoppaAgeDialog?>? listener)
    {
        var result = UiTemplates.Create<TermsOfServiceCoppaAgeDialog>(RESOURCE_PATH, out var dialog);
        // The dialog can be null when creating it failed; the listener hears the result either
        // way.
        if (defaultDate != default) dialog?.Fill(defaultDate);
        listener?.Invoke(result, dialog);
    }

    public void Show(bool useAgeGateOnly, ResultDelegate<IResult, int>? onClose)
    {
        _useAgeGateOnly = useAgeGateOnly;
        Open(answer => onClose?.Invoke(answer.Result, answer.Age));
    }

    /// <summary>While the server is told, the question can't be taken back.</summary>
    public override void Close(ResultDelegate? listener)
    {
        // A blocked close still calls the listener, so the caller isn't left waiting. The base
        // class's OnDestroyed doesn't come through here: a scene that goes away answers with the
        // refusal even while the server is busy.
        if (_closeEnabled) base.Close(listener);
        else listener?.Invoke();
    }

    public void OnClickConfirm()
    {
        if (!_closeEnabled) return;
        var age = GetAge(yearInputField.Text, monthInputField.Text, dayInputField.Text, DateTimeUtility.UtcNow);
        if (age < 0)
        {
            var localization = Service.GetLocalization();
            Service.GetCommonUi().CreateToastBuilder()
                .SetUseRtl(localization.GetLocalizationLanguage().Rtl).SetMessage(localization.GetLocalizedString("coppa.birthday.verification")).Show();
            return;
        }
        // Without the constant no limit is known and the age is reported directly. The limit
        // itself counts as old enough: were it 13, an age of 12 would be registered and 13 would
        // not.
        if (_useAgeGateOnly && Service.GetVexa2().TryGetConstants("ageGateAdultAge", out int adultAge) && age < adultAge) Register(age);
        else Finish(age);
    }

    /// <summary>Whole years since a birthday, which is written as the calendar of all servers has it; -1 for no such day, and for one to come.</summary>
    public static int GetAge(string year, string month, string day, DateTime now)
    {
        // The exact format needs a year of four digits but takes month and day with one or two, so
        // "6" and "06" are the same. A day such as February 30 fails here.
        if (!DateTime.TryParseExact($"{year}-{month}-{day}", "yyyy-M-d", CultureInfo.InvariantCulture, DateTimeStyles.None, out var birthday)) return -1;
        var age = now.Year - birthday.Year;
        if (age < 0) return -1;
        // Takes a year off while this year's birthday is still ahead. Born 2010-06-15 and asked on
        // 2024-06-14, the difference is 14, but the birthday is later than 2010-06-14, so the age
        // is 13. A date later in the current year gives 0 - 1 = -1, the same as an invalid one.
        return birthday > now.AddYears(-age) ? age - 1 : age;
    }

    private void Fill(DateTime date)
    {
        (yearInputField.Text, monthInputField.Text, dayInputField.Text) = (Write(date.Year), Write(date.Month), Write(date.Day));

        static string Write(int number) => number.ToString(CultureInfo.InvariantCulture);
    }

    private void Register(int age)
    {
        // Stays busy until Finish ends the dialog or Complain's GoOn frees it, so each outcome
        // below has to reach one of the two.
        SetBusy(true);
        Server.RegisterCoppaStatus(CoppaStatus.CHILD_AND_AGREED, (result, response) =>
        {
            if (result.IsSuccess) Finish(age, CoppaStatus.CHILD_AND_AGREED);
            else if (response.ErrorCode != RegisteredBefore) Complain("register", result);
            else Server.RequestCoppaStatus((asked, known) =>
            {
                // Takes over the status the server already holds, which needn't be the one just
                // sent.
                if (asked.IsSuccess) Finish(age, known.Data.State);
                else Complain("status", asked);
            });
        });
    }

    private void Finish(int age, CoppaStatus? status = null)
    {
        // The dialog may be gone with its scene.
        if (!this.Exists()) return;
        // Without a status the record stays as it is; only the paths through the server pass one.
        if (status is { } known) CoppaRecord.Of(Service).Status = known;
        Answer((ResultFactory.CreateResult(0), age));
    }

    private void Complain(string request, IResult result)
    {
        if (!this.Exists()) return;
        // The dialog's dim is off while the popup is up; GoOn puts it back.
        Dialog.Dim.SetActive(false);
        var localization = Service.GetLocalization();
        var popup = Service.GetCommonUi().CreatePopupBuilder()
            .SetUseRtl(localization.GetLocalizationLanguage().Rtl)
            .SetMessage(string.Create(
                CultureInfo.InvariantCulture, $"{localization.GetLocalizedString("c_txt_error1")}\n ({request}, {result.TotalCode}, {result.DetailCode}) "))
            .SetButton(PopupButtonClickType.Positive, localization.GetLocalizedString("c_btn_confirm"), (_, popup, _) =>
            {
                popup.Close();
                GoOn();
            })
            .Show(GoOn);
        // With no popup nothing would ever call GoOn, and the dialog would stay locked. GoOn only
        // sets fixed states, so running it twice does no harm.
        if (popup is null) GoOn();

        void GoOn()
        {
            if (!this.Exists()) return;
            SetBusy(false);
            Dialog.Dim.SetActive(true);
        }
    }

    private void SetBusy(bool busy)
    {
        _closeEnabled = !busy;
        foreach (var field in (InputField[])[monthInputField, dayInputField, yearInputField]) field.IsEnabled = !busy;
        confirmButton.IsEnabled = !busy;
        inProgressUi.SetActive(busy);
    }
}
